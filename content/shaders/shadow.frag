uniform sampler2D picture;
uniform vec4 footprint;         // middle and half size, in the caster's x and z
uniform vec4 shadow;            // darkness of the sun's shadow; the caster's lowest and highest y; strength of it all
in vec2 inMask;
in vec3 inCaster;

void main()
{
    const vec2 tap = vec2(0.9, 0.35) / 128.0, across = vec2(-tap.y, tap.x);
    float sunless = texture(picture, inMask + tap).r + texture(picture, inMask - tap).r
        + texture(picture, inMask + across).r + texture(picture, inMask - across).r;

    // The soft patch under the body keeps a car on the road; it fades as the car leaves the ground.
    vec2 beyond = abs(inCaster.xz - footprint.xy) - footprint.zw;
    float outside = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0);
    float contact = (1.0 - smoothstep(-0.45, 0.30, outside)) * (1.0 - smoothstep(0.2, 1.5, shadow.y - inCaster.y));

    float dark = (1.0 - (1.0 - sunless * 0.25 * shadow.x) * (1.0 - contact * 0.58)) * step(inCaster.y, mix(shadow.y, shadow.z, 0.5)) * shadow.w;
    pixel = vec4(vec3(0.09, 0.08, 0.17) * daylight(), 1.0) * dark;
}
