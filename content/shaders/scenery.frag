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

#ifdef WATER
in vec3 crest;
in vec4 water;
in float mirrored;

// Ripples that drift down the stream, from -1 to 1, never in rows.
float ripples(vec2 at)
{
    vec2 bent = at + 0.35 * sin(at.yx * vec2(1.9, 2.3) + time * vec2(0.5, 0.7));
    return 0.5 * (sin(bent.x * 4.1 + 1.6 * sin(bent.y * 2.2)) + sin(bent.y * 5.3 + 1.4 * sin(bent.x * 3.1 - time)));
}
#endif

void main()
{
#ifdef GRAIN
    pixel = vec4(shade * (1.0 + dot(texture(picture, grainPlace) - 0.5, grain)), 1.0);
#elif defined(WATER)
    float foam = water.z, depth = water.w;
    float ripple = mix(ripples(water.xy + vec2(0.0, time * 0.5)), ripples(water.xy * vec2(2.0, 0.3) + vec2(0.0, time * 2.0)), foam);
    float shore = smoothstep(0.02, 0.10, depth) * smoothstep(0.42, 0.20, depth + 0.10 * ripple);
    float white = clamp(foam * (0.85 + 0.3 * ripple) + 0.55 * shore + 0.75 * smoothstep(0.62, 0.9, ripple) * (1.0 - foam), 0.0, 1.0);
    vec3 color = mix(mix(shade, fogColor, mirrored * mirrored * 0.55), crest, white);
    float cover = smoothstep(0.0, 0.35, depth) * mix(0.62 + 0.2 * mirrored, 0.9, white);
    pixel = vec4(color, 1.0) * cover;
#elif defined(LIGHTMAP)
    pixel = vec4(shade * mix(texture(picture, baked.xy).rgb, vec3(1.0), baked.z), 1.0);
#else
    pixel = vec4(shade, 1.0);
#endif
}
