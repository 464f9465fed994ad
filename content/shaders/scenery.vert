// Ground, props and far land: coloured by the palette, and lit wholly here, because pixels cost more than corners.

uniform vec4 palette[64];               // rgb, glow at night
uniform int waterSlot, skinSlot;
out vec3 shade;

#ifdef PROPS
layout(location = 4) in vec4 placeAndScale;
layout(location = 5) in vec4 turnAndLight;      // sine and cosine of the yaw, shade, lamplight
layout(location = 6) in vec4 swayAndRise;       // how it bends in the wind; how its slope rises along x and z; 1 if it is turned with that
layout(location = 7) in float motion;           // the way in which this corner moves by itself, and 8 times its tempo

const int Turns = 1, Rides = 2, Flutters = 3, Hops = 4, Glides = 5;
#else
uniform mat4 model;
#endif

#ifdef GRAIN
uniform int roadSlots, rockSlots;       // one bit a slot
uniform int stoneSlot;
out vec2 grainPlace;
out vec4 grain;                         // how strongly each channel of the texture shows
#endif

#ifdef LIGHTMAP
uniform vec4 lightmapPlace;             // scale, offset
out vec3 baked;                         // place in the lightmap; what the fog hides of it
#endif

#ifdef WATER
out vec3 crest;                         // the colour of foam
out vec4 water;                         // place along and across its way, share of foam, depth
out float mirrored;                     // how much of the sky it shows
#endif

#ifdef CHANGE
uniform vec4 previousPalette[64];
uniform vec2 change;                    // x at which it starts, length
#endif

#if defined(NIGHT) && !defined(BACKDROP)
uniform vec4 lights[12];                // each: place and range squared; direction and cosine of the cone's edge; colour, or black

vec3 lampAt(vec4 place, vec4 cone, vec3 color, vec3 at, vec3 facing)
{
    vec3 ray = at - place.xyz;
    float squared = dot(ray, ray) + 0.01, share = squared / place.w;
    ray *= inversesqrt(squared);
    float inside = smoothstep(cone.w, mix(cone.w, 1.0, 0.8), dot(ray, cone.xyz)), reach = max(1.0 - share, 0.0) / (1.0 + 20.0 * share);
    return color * (inside * reach * (0.9 + 0.4 * max(dot(facing, -ray), 0.0)));
}

// Not a loop: a software renderer would fetch every value anew for every corner.
vec3 lampsAt(vec3 at, vec3 facing)
{
    return lampAt(lights[0], lights[1], lights[2].rgb, at, facing) + lampAt(lights[3], lights[4], lights[5].rgb, at, facing)
        + lampAt(lights[6], lights[7], lights[8].rgb, at, facing) + lampAt(lights[9], lights[10], lights[11].rgb, at, facing);
}
#endif

// -1 to 1 and back, once a unit: a sine at a fraction of its cost.
float wave(float phase)
{
    float saw = abs(fract(phase) * 2.0 - 1.0);
    return saw * saw * (6.0 - 4.0 * saw) - 1.0;
}

// What a sine is at this share of a turn, to a thousandth.
float sine(float turns)
{
    float saw = 1.0 - fract(turns) * 2.0, bow = 4.0 * saw * (1.0 - abs(saw));
    return bow * (0.775 + 0.225 * abs(bow));
}

void main()
{
    int first = int(slots.x), second = int(slots.y);
    float blend = color.r, open = color.g, sunlit = color.b, lamplit = color.a;

#ifdef PROPS
    mat2 turn = mat2(turnAndLight.y, -turnAndLight.x, turnAndLight.x, turnAndLight.y);
    vec3 at = position, facing = normal;

    // Whatever moves by itself has an arm that goes round, tempo squared times in a hundred seconds. A wheel and what hangs from it
    // follow the arm's end; cloth, people and cable cars follow its shadow on an axis. People hop when the car comes by.
    int way = int(motion) & 7, tempo = int(motion) >> 3;
    float turned = time * float(tempo * tempo) * 0.01 + (way == Glides ? 0.0 : placeAndScale.x * 0.37);
    float sin = sine(turned), cos = sine(turned + 0.25);
    vec2 arm = (slots.zw - 128.0) / 32.0;
    mat2 spin = mat2(cos, sin, -sin, cos);
    vec2 end = spin * arm;
    if (way == Turns)
        facing.xy = spin * facing.xy;
    if (way == Turns || way == Rides)
        at.xy += end - arm;
    if (way == Flutters)
        at.z += end.x;
    if (way == Hops)
        at.y += max(end.x, 0.0) * smoothstep(34.0, 22.0, distance(placeAndScale.xyz, eye));
    float glide = way == Glides ? 4.0 * end.x * placeAndScale.w * turnAndLight.y : 0.0;

    at *= placeAndScale.w;
    at.xz = turn * at.xz;
    facing.xz = turn * facing.xz;
    float gust = wave(time * 0.33 + placeAndScale.x * 0.05 + placeAndScale.z * 0.11 - at.y * 0.04);
    at.xz += vec2(1.0, 0.4) * (gust * swayAndRise.x * max(at.y, 0.0) * (0.018 + 0.09 / (1.0 + at.y * at.y * 2.0)));
    if (way == Glides)
        at.xy += glide * vec2(1.0, swayAndRise.y);
    else
    {
        // Posts stay upright on a slope. A stone is turned with it, or it would show its underside.
        vec2 rise = swayAndRise.yz, tip = swayAndRise.w * rise;
        at = vec3(at.xz - at.y * tip, at.y + dot(at.xz, rise)).xzy;
        facing = vec3(facing.xz - facing.y * rise, facing.y + dot(facing.xz, tip)).xzy;
    }
    facing = normalize(facing);
    at += placeAndScale.xyz;
    lamplit += turnAndLight.w * (0.55 - 0.45 * facing.z);
#else
    vec3 at = (model * vec4(position, 1.0)).xyz, facing = normalize(mat3(model) * normal);
#endif
#ifdef WATER
    mirrored = 1.0 - abs(dot(normalize(eye - at), facing));
    water = vec4(at.x, at.z + at.y, blend, open);
    facing = vec3(0.0, 1.0, 0.0);
    blend = 0.0;
    open = 1.0;
#else
    if (first == waterSlot)
        blend += (0.05 + 0.35 * blend) * wave(at.y * 0.45 + at.x * 0.31 + time * 0.8);
#endif

    vec4 own = mix(palette[first], palette[second], blend);
#ifdef CHANGE
    float changed = smoothstep(0.0, 1.0, (at.x - change.x + 3.0 * wave(at.z * 0.11)) / change.y);
    own = mix(mix(previousPalette[first], previousPalette[second], blend), own, changed);
#endif

#ifdef PROPS
    // The same people in other clothes: where they stand decides which two of red, green and blue change places.
    if (way == Hops && first != skinSlot)
    {
        float outfit = fract(placeAndScale.x * 0.173);
        vec3 dyed = outfit < 0.67 ? own.bgr : own.rbg;
        own.rgb = outfit < 0.34 ? own.rgb : mix(vec3(dot(dyed, vec3(0.3, 0.5, 0.2))), dyed, 0.68);       // yellow would become neon pink
    }
#endif
    vec3 surface = own.rgb * own.rgb;

    // Corners that see little sky turn bluish, not grey.
    vec3 light = hemisphere(facing) * mix(vec3(0.30, 0.32, 0.46), vec3(1.0), open)
        + sun * (max(dot(facing, sunDirection), 0.0) * sunlit * (0.45 + 0.55 * open));
#ifdef NIGHT
    // What glows takes no light from lamps, or it would burn out in a headlight; from above it is brighter, or it would lose its shape.
    vec3 lamps = lamplight * lamplit;
#ifndef BACKDROP
    lamps += lampsAt(at, facing);
#endif
    lamps *= max(1.0 - 1.4 * own.a, 0.0);
    light += lamps + own.a * (0.75 + 0.4 * facing.y);
#endif
#ifdef PROPS
    light *= 1.0 + turnAndLight.z;
#endif

    vec3 lit = surface * light;
#ifdef NIGHT
    // In a warm lamp's light green would be neon: strong light takes some of the colour out of what it falls on.
    lit += lamps * (dot(surface, vec3(0.3, 0.5, 0.2)) - surface) * 0.5;
#endif

    vec4 air = fogAt(at);
    shade = tone(mix(lit, air.rgb, air.a));
    gl_Position = project(at);
#ifndef BACKDROP
    // The land is a little darker towards the picture's rim, which keeps the eye on the car.
    vec2 aside = clamp(gl_Position.xy / max(gl_Position.w, 1.0), -1.4, 1.4) - vec2(-0.15, 0.05);
    shade *= 1.04 - 0.18 * smoothstep(0.3, 1.5, length(aside));
#endif

#ifdef WATER
    vec3 foam = palette[second].rgb;
    crest = tone(mix(foam * foam * light, air.rgb, air.a));
#endif

#ifdef GRAIN
    float road = first < 32 ? float((roadSlots >> first) & 1) : 0.0;
    float rock = first < 32 ? float((rockSlots >> first) & 1) : 0.0, stone = float(first == stoneSlot);
    float level = first == waterSlot ? 0.0 : smoothstep(0.45, 0.75, facing.y), upright = 1.0 - smoothstep(0.6, 0.85, facing.y);
    grain = vec4(road * level, (1.0 - road - rock - stone) * level, rock * upright, stone * upright);
    grain *= 1.0 - smoothstep(25.0, 60.0, distance(at, eye));

    // On the ground the texture lies, on rock and stone it stands.
    grainPlace = mix(at.xz, vec2(at.x - at.z, at.y), rock + stone) / 8.0;
#endif
#ifdef LIGHTMAP
    baked = vec3(slots.zw / 255.0 * lightmapPlace.xy + lightmapPlace.zw, air.a);
#endif
#ifdef BACKDROP
    gl_Position.z = gl_Position.w * 0.99999;
#endif
}
