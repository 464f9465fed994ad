// Blurs along edges, never across them. It looks exactly at pixels: in software a look between four of them costs as much as many at one.

uniform sampler2D picture;
uniform vec2 texel;
in vec2 inPicture;

vec3 at(float right, float up)
{
    return textureLod(picture, inPicture + vec2(right, up) * texel, 0.0).rgb;
}

void main()
{
    vec3 here = at(0.0, 0.0), left = at(-1.0, 0.0), right = at(1.0, 0.0), below = at(0.0, -1.0), above = at(0.0, 1.0);

    // Pixels are shaded in blocks of four. Each looks at its own corner of the block; together they tell which way an edge runs.
    vec2 parity = fract(gl_FragCoord.xy * 0.5) * 4.0 - 2.0;
    vec2 corner = parity * 0.5 * vec2(dFdx(parity.x), dFdy(parity.y));      // in a window of odd height the blocks start on odd rows
    vec3 there = here + (corner.x < 0.0 ? left : right) + (corner.y < 0.0 ? below : above) + at(corner.x, corner.y);
    float brightness = dot(there, vec3(0.35, 0.5, 0.15) * 0.25);
    vec2 edge = vec2(dFdy(brightness), -dFdx(brightness)), way = sign(edge);

    // The mean of two places on the edge, before and after this pixel. Faint edges are hardly touched, which keeps the grain of the road.
    vec2 along = abs(edge) * 0.8 / (length(edge) + 0.025), rest = 1.0 - along;
    vec3 color = here * (rest.x * rest.y) + (left + right) * (0.5 * along.x * rest.y) + (below + above) * (0.5 * along.y * rest.x);
    pixel = vec4(color + (at(way.x, way.y) + at(-way.x, -way.y)) * (0.5 * along.x * along.y), 1.0);
}
