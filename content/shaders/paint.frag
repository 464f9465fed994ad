in vec3 toEye, facing, albedo, added;
in vec4 finish;
in float clear;
flat in vec3 sunHere, lampsHere, skyHere, groundHere;
flat in float workHere;

#ifdef WORN
in vec3 local, wear;
in vec4 side;
flat in mat3 turn;
flat in vec4 rustHere;
flat in vec2 rustSize;
uniform sampler2D rustPicture, rustRoughness, rustBump, rustOcclusion, rustMetal;

// Smooth noise, 0 to 1: the four corners of a cell's face at once, then the opposite face.
float noise(vec3 at)
{
    vec3 cell = floor(at), within = at - cell;
    within *= within * (3.0 - 2.0 * within);
    vec4 corners = dot(cell, vec3(0.1131, 0.3719, 0.5773)) + vec4(0.0, 0.1131, 0.3719, 0.4850);
    vec4 near = fract(corners), far = fract(corners + 0.5773);
    vec4 face = mix(fract(near * (near * 61.7 + 17.3)), fract(far * (far * 61.7 + 17.3)), within.z);
    vec2 edge = mix(face.xy, face.zw, within.y);
    return mix(edge.x, edge.y, within.x);
}
#endif

#ifdef PICTURED
uniform sampler2D picture;
uniform vec4 tiling;            // times a metre, then the offset

// The picture as seen from the side, from above or from ahead, whichever this point faces most. Seen from above it lies on each half
// of the mesh alike, from the middle outwards.
vec4 pictured()
{
    vec3 towards = abs(side.xyz);
    vec2 place = towards.x > max(towards.y, towards.z) ? local.zy : towards.y > towards.z ? vec2(local.z, -abs(local.x)) : local.xy;
    return texture(picture, place * vec2(1.0, -1.0) * tiling.xy + tiling.zw);
}
#endif

// What paint mirrors: warm ground, a dark tree line, a bright horizon, blue above, and one big soft window of light, which is what
// makes a curved panel read as glossy.
vec3 surroundings(vec3 ray, float gloss)
{
    float blur = mix(0.5, 0.05, gloss);
    vec3 above = mix(vec3(2.62, 2.08, 1.41), vec3(0.50, 0.81, 1.09), smoothstep(0.05, 0.85, ray.y)) * skyHere;
    vec3 below = mix(vec3(0.53, 0.68, 0.50), vec3(1.40, 1.36, 1.20), smoothstep(0.0, 0.7, -ray.y)) * groundHere;
    float window = gloss * smoothstep(0.80, 0.93, dot(ray, vec3(-0.263, 0.841, -0.473)));
    return mix(below, above, smoothstep(-blur, blur, ray.y - 0.10 - 0.12 * ray.x * ray.z)) + vec3(2.75, 2.02, 1.22) * skyHere * window;
}

void main()
{
    vec3 normal = normalize(facing), body = albedo;
    float mirror = finish.x, gloss = finish.y, metallic = finish.z, open = finish.w, covered = 0.0;

#ifdef PICTURED
    vec4 drawn = pictured();
    covered = drawn.a * side.w;
    body = mix(body, drawn.rgb * drawn.rgb, covered);
#endif
#ifdef WORN
    // Rust starts in joints and on sills, and the paint round it has faded. A livery goes on over it.
    vec3 askew = mat3(0.80, 0.36, -0.48, -0.60, 0.48, -0.64, 0.0, 0.80, 0.60) * local;      // or flat panels would show the noise's grid
    float coarse = noise(askew * 4.5), fine = noise(askew.yzx * 17.0);
    float decay = coarse * 0.62 + fine * 0.38 + (1.0 - open) * 0.35 + max(0.0, 0.55 - wear.z) * 0.35 - (1.08 - wear.x * 0.42);
    float some = min(wear.x * 8.0, 1.0), rust = smoothstep(0.0, 0.06, decay) * some * (1.0 - covered);
    body = mix(body, vec3(dot(body, vec3(0.3, 0.6, 0.1))), wear.x * 0.16);
    float matt = 1.0, zoom = log2(max(length(dFdx(local)), length(dFdy(local))) * rustSize.x * float(textureSize(rustPicture, 0).x));
    if (rust > 0.0)
    {
        vec3 towards = abs(side.xyz);
        mat2x3 sheet = towards.x > max(towards.y, towards.z) ? mat2x3(0, 0, 1, 0, 1, 0)
            : towards.y > towards.z ? mat2x3(0, 0, 1, 1, 0, 0) : mat2x3(1, 0, 0, 0, 1, 0);
        vec2 at = local * sheet * rustSize, aside = vec2(2.0 / float(textureSize(rustBump, 0).x), 0.0);
        vec3 flakes = textureLod(rustPicture, at, zoom).rgb;
        float old = mix(1.0, 0.4, clamp(decay * 3.5 + fine - 0.6, 0.0, 1.0));
        body = mix(body, flakes * flakes * rustHere.rgb * old, rust);
        open *= mix(1.0, textureLod(rustOcclusion, at, zoom).r, rust);
        matt = textureLod(rustRoughness, at, zoom).r;
        metallic = mix(metallic, textureLod(rustMetal, at, zoom).r * rustHere.a, rust);

        float height = textureLod(rustBump, at, zoom).r;
        vec2 slope = height - vec2(textureLod(rustBump, at + aside, zoom).r, textureLod(rustBump, at + aside.yx, zoom).r);
        normal = normalize(normal + turn * (sheet * slope) * rust * 2.0);
    }

    float dirt = clamp(wear.y * (1.2 - wear.z * 1.3) * (0.45 + coarse * 0.7 + fine * 0.4), 0.0, 0.85);
    body = mix(body, vec3(0.36, 0.25, 0.14), dirt);
    mirror *= (1.0 - rust) * (1.0 - dirt);
    gloss *= (1.0 - rust * matt) * (1.0 - dirt * 0.7) * (1.0 - wear.x * 0.25);
#endif

    vec3 sunlight = sunHere * smoothstep(0.25, 0.6, open);
    vec3 around = mix(groundHere, skyHere, normal.y * 0.5 + 0.5) + lampsHere * (0.6 + 0.4 * normal.y);
    around += vec3(0.95, 0.88, 0.70) * (workHere * max(dot(normal, toEye), 0.0));
    vec3 color = body * (around * open + sunlight * max(dot(normal, sunDirection), 0.0));

    float headOn = dot(normal, toEye), grazing = 1.0 - clamp(headOn, 0.0, 1.0), squared = grazing * grazing;
    vec3 ray = 2.0 * headOn * normal - toEye;
    vec3 tint = mix(vec3(1.0), body, max(step(0.5, mirror) * 0.5, smoothstep(0.6, 1.0, metallic)));
    vec3 mirrored = surroundings(ray, gloss) * open;
    color = mix(color, body * mirrored * 1.5 + color * 0.25, metallic * gloss * 0.45);
    color = mix(color, mirrored * tint, mirror + (1.0 - mirror) * squared * squared * grazing * gloss);
    color += sunlight * (gloss * 1.6 * exp2((dot(ray, sunDirection) - 1.0) * mix(11.0, 260.0, gloss)));
    // A light rim lifts the car off the land behind it.
    color += (skyHere + 0.35 * sunlight) * (squared * grazing * smoothstep(-0.2, 0.6, normal.y) * open * 1.1);
    pixel = vec4(tone(color * clear + added), 1.0);
}
