// A car as the sun sees it.

uniform mat4 toMask;

void main()
{
    gl_Position = toMask * vec4(position, 1.0);
}
