// Cars and other shiny things. Each corner looks its material up by slot, so a whole body is one draw call.

uniform mat4 model;
uniform vec4 materials[96];     // each: colour and dirt; reflectance, smoothness, metallic, rust; emission and 1 with a picture; edge colour
uniform vec3 place;             // how much sun and lamplight there is where it stands; height of its origin above the ground
uniform float workLight;

out vec3 toEye, facing, albedo, added;
out vec4 finish;                // reflectance, smoothness, metallic, openness
out float clear;                // what the fog lets through
flat out vec3 sunHere, lampsHere, skyHere, groundHere;
flat out float workHere;
#ifdef WORN
out vec3 local, wear;           // rust, dirt, height
out vec4 side;                  // where it faces within the mesh; 1 if the picture shows there
uniform vec4 rustColor;         // and how metallic it is
uniform vec2 rustTiling;        // times a metre
flat out mat3 turn;
flat out vec4 rustHere;
flat out vec2 rustSize;
#endif

void main()
{
    int slot = int(slots.x) * 4;
    vec3 at = (model * vec4(position, 1.0)).xyz;
    toEye = normalize(eye - at);
    facing = normalize(mat3(model) * normal);

    vec4 edge = materials[slot + 3];
    albedo = mix(materials[slot].rgb, edge.rgb, edge.a * (1.0 - smoothstep(0.2, 0.85, dot(facing, toEye))));
    albedo *= albedo;
    finish = vec4(materials[slot + 1].xyz, color.r);

    vec4 air = fogAt(at);
    clear = 1.0 - air.a;
    sunHere = sun * place.x;
    lampsHere = lamplight * place.y;
    skyHere = skyLight;
    groundHere = groundLight;
    workHere = workLight;
    added = materials[slot + 2].rgb * clear + air.rgb * air.a;
#ifdef WORN
    local = position;
    wear = vec3(materials[slot + 1].w, materials[slot].w, position.y + place.z);
    side = vec4(normal, materials[slot + 2].w);
    turn = mat3(model);
    rustHere = vec4(rustColor.rgb * rustColor.rgb, rustColor.a);
    rustSize = rustTiling;
#endif
    gl_Position = project(at);
}
