in vec3 shade;

#ifdef GRAIN
uniform sampler2D picture;      // red: gravel and ruts, green: tufts; 0.5 changes nothing
in vec4 grain;
#endif

void main()
{
#ifdef GRAIN
    pixel = vec4(shade * (1.0 + dot(texture(picture, grain.xy).rg - 0.5, grain.zw)), 1.0);
#else
    pixel = vec4(shade, 1.0);
#endif
}
