out vec2 inPicture;

void main()
{
    inPicture = position.xy * 0.5 + 0.5;
    gl_Position = vec4(position, 1.0);
}
