// Marks, decals, and surfaces that are unlit or glow.

uniform mat4 model;
uniform vec4 tint;
uniform vec3 kind;              // how far daylight dims it, how far it covers what is behind, metres it is lifted towards the eye
out vec4 shade;
out vec3 inPicture;

#ifdef DECAL
uniform mat4 toBox;
#endif

void main()
{
    vec3 at = (model * vec4(position, 1.0)).xyz;
#ifdef DECAL
    vec3 facing = normalize(mat3(model) * normal);
    shade = vec4(tint.rgb * tone((hemisphere(facing) + sun * max(dot(facing, sunDirection), 0.0)) * color.r), tint.a);
    inPicture = (toBox * vec4(position, 1.0)).xyz * vec3(1.0, -1.0, 1.0) + 0.5;
#else
    shade = color * tint * vec4(mix(vec3(1.0), daylight(), kind.x), 1.0);
    inPicture = vec3(slots.zw / 255.0, 0.5);
#endif
    shade.a *= 1.0 - fogAt(at).a;
    gl_Position = projectLifted(at, kind.z);
}
