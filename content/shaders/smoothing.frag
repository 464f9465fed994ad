// Blurs along edges, never across them.
//
// Pixels are shaded in blocks of four that see each other. Each looks only outwards, at the three pixels beside its own corner of the
// block, and takes the rest from the others: in software a look at a texture costs as much as a lot of arithmetic.

uniform sampler2D picture;
noperspective in vec2 place;
flat in vec2 texel;

vec3 at(float right, float up)
{
    return textureLod(picture, (place + vec2(right, up)) * texel, 0.0).rgb;
}

void main()
{
    // In a window of odd height the blocks start on odd rows.
    vec2 parity = fract(place * 0.5) * 4.0 - 2.0, outwards = parity * 0.5 * vec2(dFdx(parity.x), dFdy(parity.y)), inwards = -outwards;
    vec3 here = at(0.0, 0.0), beside = at(outwards.x, 0.0), over = at(0.0, outwards.y), corner = at(outwards.x, outwards.y);

    // How the brightness changes from corner to corner tells which way an edge runs.
    float brightness = dot(here + beside + over + corner, vec3(0.35, 0.5, 0.15) * 0.25);
    vec2 edge = vec2(dFdy(brightness), -dFdx(brightness));

    // The mean of two places on the edge, before and after this pixel. Faint edges are hardly touched, which keeps the grain of the road.
    vec2 along = abs(edge) * (0.8 / (length(edge) + 0.025)), rest = 1.0 - along;
    vec3 besideInside = here + inwards.x * dFdx(here), overInside = here + inwards.y * dFdy(here);
    vec3 diagonal = edge.x * edge.y * outwards.x * outwards.y > 0.0
        ? corner + besideInside + inwards.y * dFdy(besideInside)
        : beside + inwards.y * dFdy(beside) + over + inwards.x * dFdx(over);
    vec3 color = here * (rest.x * rest.y) + (beside + besideInside) * (0.5 * along.x * rest.y)
        + (over + overInside) * (0.5 * along.y * rest.x) + diagonal * (0.5 * along.x * along.y);
    pixel = vec4(color, 1.0);
}
