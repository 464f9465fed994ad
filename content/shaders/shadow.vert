// The ground under a car, drawn once more to darken it.

uniform vec3 start;              // where the corners count from
uniform mat4 toMask, toCaster;
uniform vec4 area;              // the rectangle that the shadow can reach, in the caster's x and z
uniform vec4 footprint;         // middle and half size, in the caster's x and z
uniform vec4 shadow;            // darkness of the sun's shadow; the caster's lowest and highest y; strength of it all
out vec2 inMask;
out vec3 inCaster;
flat out vec4 ground, kind;
flat out vec3 tint;

void main()
{
    inMask = (toMask * vec4(position, 1.0)).xy * 0.5 + 0.5;
    inCaster = (toCaster * vec4(position, 1.0)).xyz;
    ground = footprint;
    kind = shadow;
    tint = vec3(0.09, 0.08, 0.17) * daylight();
    gl_ClipDistance[0] = inCaster.x - area.x;
    gl_ClipDistance[1] = inCaster.z - area.y;
    gl_ClipDistance[2] = area.z - inCaster.x;
    gl_ClipDistance[3] = area.w - inCaster.z;
    gl_Position = projectLifted(start + position, 0.04);
}
