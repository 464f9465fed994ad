// Dome, stars and clouds: round the eye, never lit, behind everything.

uniform vec4 palette[64];
uniform int skySlot;
uniform vec4 overcast;          // the colour of bad weather, and how much of it there is
out vec3 shade;

void main()
{
    int first = int(slots.x), second = int(slots.y);
    float height = normalize(position).y;
    vec3 low = mix(palette[skySlot].rgb, palette[skySlot + 1].rgb, smoothstep(0.0, 0.24, height));
    vec3 dome = mix(low, palette[skySlot + 2].rgb, smoothstep(0.2, 0.75, height));
    shade = mix(first == skySlot ? dome : mix(palette[first], palette[second], color.r).rgb, overcast.rgb, overcast.a);
    gl_Position = fromEye * vec4(position, 1.0);
    gl_Position.z = gl_Position.w * 0.99999;
}
