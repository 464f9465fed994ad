uniform sampler2D picture;
uniform vec3 kind;
uniform vec4 tiling;            // of the picture, then its offset
in vec4 shade;
in vec3 inPicture;

void main()
{
    vec4 color = texture(picture, inPicture.xy * tiling.xy + tiling.zw) * shade;
#ifdef DECAL
    vec3 inside = step(abs(inPicture - 0.5), vec3(0.5));
    color.a *= inside.x * inside.y * inside.z;
#endif
    pixel = vec4(color.rgb, kind.y) * color.a;
}
