uniform vec2 pixels;                        // how many the picture has
noperspective out vec2 place;               // among them
flat out vec2 texel;

void main()
{
    place = (position.xy * 0.5 + 0.5) * pixels;
    texel = 1.0 / pixels;
    gl_Position = vec4(position, 1.0);
}
