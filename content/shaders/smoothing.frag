// Blurs along edges, never across them. A software renderer pays for every look into the picture, so there are only three.

uniform sampler2D picture;
uniform vec2 texel;
in vec2 inPicture;

void main()
{
    // Pixels are shaded in blocks of four. Each looks at its own corner of the block; together they tell which way an edge runs.
    vec2 parity = fract(gl_FragCoord.xy * 0.5) * 2.0 - 1.0;
    vec2 corner = parity * vec2(dFdx(parity.x), dFdy(parity.y));        // in a window of odd height the blocks start on odd rows
    float brightness = dot(textureLod(picture, inPicture + corner * texel, 0.0).rgb, vec3(0.35, 0.5, 0.15));
    vec2 edge = vec2(dFdy(brightness), -dFdx(brightness));

    // Faint edges are hardly touched, which keeps the grain of the road.
    vec2 along = edge / (length(edge) + 0.025) * texel * 0.8;
    pixel = vec4(textureLod(picture, inPicture + along, 0.0).rgb + textureLod(picture, inPicture - along, 0.0).rgb, 2.0) * 0.5;
}
