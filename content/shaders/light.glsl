// Light and air, shared by all shaders. Colours are kept as on screen: square them, light them, then tone() takes them back.
//
// A software renderer runs both sides of every "if", so what is costly and rarely needed is compiled in with #ifdef instead. And it reads
// a uniform again for every pixel, at some twenty times the cost of a flat input: what pixels need comes from the vertex shader.

uniform mat4 fromEye;       // view and projection, for points counted from the eye
uniform vec3 eye, sun, skyLight, groundLight, lamplight, fogColor, sunlitFog;
uniform vec2 fogShape;      // where it starts, density
uniform float time;

vec3 hemisphere(vec3 normal)
{
    return mix(groundLight, skyLight, normal.y * 0.5 + 0.5);
}

// What a flat, open piece of ground gets, as a factor for colours as on screen.
vec3 daylight()
{
    return sqrt(min(skyLight + sun * 0.55 + lamplight * 0.04, 1.0));
}

// rgb: the colour of the air between the eye and this point; a: how much it hides.
vec4 fogAt(vec3 at)
{
    vec3 ray = at - eye;
    float far = length(ray), sunward = max(dot(ray / far, sunDirection), 0.0);
    return vec4(mix(fogColor, sunlitFog, sunward * sunward * 0.6) * 0.92, 1.0 - exp(-max(far - fogShape.x, 0.0) * fogShape.y));
}

vec3 tone(vec3 color)
{
    color = max(mix(vec3(dot(color, vec3(0.25, 0.6, 0.15))), color, 1.08), 0.0);
    color = sqrt(clamp(color * (1.0 + color * 0.20) / (1.0 + color * 0.50), 0.0, 1.0));
    // A gentle S: darks sink towards blue, lights rise towards cream.
    vec3 bent = color * color * (3.0 - 2.0 * color);
    return mix(color, bent, 0.34) + vec3(-0.012, -0.004, 0.022) * (1.0 - color) * (1.0 - color) + vec3(0.020, 0.010, -0.022) * color * color;
}

// Where a point of the world lands on the screen. The eye is taken off first: kilometres up the road, rounding would else shift
// depths by more than lies between a sign and its letters.
vec4 project(vec3 at)
{
    return fromEye * vec4(at - eye, 1.0);
}

// The same, but counted as that much nearer: for what lies on another surface.
vec4 projectLifted(vec3 at, float metres)
{
    return fromEye * vec4(at - eye + normalize(eye - at) * metres, 1.0);
}
