in vec4 shade;
in vec2 corner;

void main()
{
    float inside = max(1.0 - dot(corner, corner), 0.0);
    pixel = shade * (inside * (1.75 - 0.75 * inside));
}
