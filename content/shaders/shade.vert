// The soft shade at the foot of a prop. Its color.r says how far it is lifted over the ground: it must not cover a low stone.

out vec4 shade;
out vec2 corner;

void main()
{
    corner = slots.zw / 127.5 - 1.0;
    shade = vec4(vec3(0.10, 0.11, 0.26) * daylight(), 1.0) * (color.a * (1.0 - fogAt(position).a));
    gl_Position = projectLifted(position, 0.3 * color.r);
}
