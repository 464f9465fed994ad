layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 slots;     // slot, second slot, u, v: 0 to 255
layout(location = 3) in vec4 color;
