// Rain, snow, petals, sand: each has a place in a box that repeats through the world; the copy before the camera is drawn.

uniform vec3 box, centre, fallen, fall;
uniform vec3 size;              // width, height, sway
uniform vec4 tint;
out vec4 shade;
out vec2 corner;

void main()
{
    vec3 drift = vec3(sin(time * 1.3 + position.x * 40.0), 0.0, cos(time + position.z * 40.0));
    vec3 at = mod(position * box + fallen + drift * size.z - centre + box * 0.5, box) - box * 0.5;
    vec3 toEdge = 0.5 - abs(at) / box;
    at += centre;

    // Long ones lie along their fall; the others flutter.
    float longer = max(size.x, size.y), shorter = min(size.x, size.y);
    vec3 along = normalize(longer > shorter * 3.0 ? fall : vec3(drift.x, 1.0, drift.z));
    vec3 side = normalize(cross(along, at - eye));
    corner = slots.zw / 127.5 - 1.0;
    at += (side * corner.x * shorter + along * corner.y * longer) * (0.35 + 0.3 * fract(position.y * 97.0));

    float fade = min(min(toEdge.x, min(toEdge.y, toEdge.z)) * 12.0, 1.0) * smoothstep(1.5, 4.0, distance(at, eye));
    shade = vec4(tint.rgb * mix(daylight(), vec3(1.0), 0.55), 1.0) * tint.a * fade;
    gl_Position = project(at);
}
