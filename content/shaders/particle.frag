in vec4 shade;
in vec2 corner;
flat in vec3 kind;

#ifdef SOFT
uniform sampler2D picture;      // the depth of what is solid
uniform vec2 clip;              // how near and how far the camera sees

// 0 where a solid thing touches the particle, 1 from half a metre behind it on.
float room()
{
    float depth = texelFetch(picture, ivec2(gl_FragCoord.xy), 0).r * 2.0 - 1.0;
    float solid = 2.0 * clip.x * clip.y / (clip.x + clip.y - depth * (clip.y - clip.x));
    return clamp((solid - 1.0 / gl_FragCoord.w) * 2.0, 0.0, 1.0);
}
#endif

void main()
{
    vec2 away = abs(corner);
    float inside = max(1.0 - dot(corner, corner), 0.0);

    // A puff is a round cloud with two bulges, lighter on top.
    vec2 left = corner - vec2(0.38, 0.2), right = corner + vec2(0.3, 0.35);
    float lumps = max(inside - 0.45, max(0.3 - dot(left, left), 0.27 - dot(right, right)) * 1.4);
    float puff = smoothstep(-0.5, 0.5, lumps) * smoothstep(0.0, 0.8, inside) * 1.15;      // with an edge it would be a soap bubble
    float chip = clamp((0.95 - max(away.x + away.y * 0.45, away.y + corner.x * 0.3)) * 8.0, 0.0, 1.0);
    float streak = min(inside * 1.6, 1.0);
    float star = clamp((1.0 - sqrt(away.x) - sqrt(away.y)) * 7.0, 0.0, 1.0) + inside * inside * inside * 0.35;
    float glare = inside * inside * inside * (0.45 + inside * inside * inside);

    float cover = kind.x < 0.5 ? puff : kind.x < 1.5 ? chip : kind.x < 2.5 ? streak : kind.x < 3.5 ? star : glare;
#ifdef SOFT
    cover *= room();
#endif
    pixel = vec4(shade.rgb * (1.0 + 0.14 * dot(corner, kind.yz)), shade.a) * min(cover, 1.0);
}
