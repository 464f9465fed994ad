// The slot is the particle's shape, the second slot 1 if it glows; the normal holds which way is up on the screen.

out vec4 shade;
out vec2 corner;
flat out vec3 kind;             // shape, and which way is up

void main()
{
    float glows = slots.y;
    shade = vec4(color.rgb * mix(daylight(), vec3(1.0), glows), 1.0 - glows * 0.85) * color.a * (1.0 - fogAt(position).a);
    corner = slots.zw / 127.5 - 1.0;
    kind = vec3(slots.x, normal.xy);
    gl_Position = project(position);
}
