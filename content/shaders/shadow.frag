uniform sampler2D picture;
in vec2 inMask;
in vec3 inCaster;
flat in vec4 ground, kind;
flat in vec3 tint;

void main()
{
    const vec2 tap = vec2(0.9, 0.35) / 128.0, across = vec2(-tap.y, tap.x);
    float sunless = texture(picture, inMask + tap).r + texture(picture, inMask - tap).r
        + texture(picture, inMask + across).r + texture(picture, inMask - across).r;

    // The soft patch under the body keeps a car on the road; it fades as the car leaves the ground.
    vec2 beyond = abs(inCaster.xz - ground.xy) - ground.zw;
    float outside = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0);
    float contact = (1.0 - smoothstep(-0.45, 0.30, outside)) * (1.0 - smoothstep(0.2, 1.5, kind.y - inCaster.y));

    float dark = (1.0 - (1.0 - sunless * 0.25 * kind.x) * (1.0 - contact * 0.58)) * step(inCaster.y, mix(kind.y, kind.z, 0.5)) * kind.w;
    pixel = vec4(tint, 1.0) * dark;
}
