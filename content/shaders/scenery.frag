in vec3 shade;

#ifdef GRAIN
uniform sampler2D picture;      // gravel and ruts, tufts, layers of rock, masonry; 0.5 changes nothing
in vec2 grainPlace;
in vec4 grain;
#endif

#ifdef LIGHTMAP
uniform sampler2D picture;
in vec3 baked;
#endif

void main()
{
#ifdef GRAIN
    pixel = vec4(shade * (1.0 + dot(texture(picture, grainPlace) - 0.5, grain)), 1.0);
#elif defined(LIGHTMAP)
    pixel = vec4(shade * mix(texture(picture, baked.xy).rgb, vec3(1.0), baked.z), 1.0);
#else
    pixel = vec4(shade, 1.0);
#endif
}
