layout(location = 0) in vec3 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec2 uv2;

uniform mat4 view;

out vec4 tint;
out vec2 at;
out vec2 extra;
#ifdef CUT
out vec2 place;
#endif

void put(vec3 position, vec4 color) {
    tint = vec4(color.rgb * color.a, color.a);
    at = uv;
    extra = uv2;
#ifdef CUT
    place = position.xy;
#endif
    gl_Position = view * vec4(position, 1.0);
}
