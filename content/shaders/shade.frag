in vec4 shade;
in vec2 corner;

void main()
{
    pixel = shade * clamp((1.0 - dot(corner, corner)) * 1.8, 0.0, 1.0);
}
