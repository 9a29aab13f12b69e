// A spectator in the haze, and its soft shadow on the ground.
#include "Crowd.glsl"

void main() {
    vec4 color = texture(picture, at);
    color.rgb = mix(color.rgb * tint.rgb, _Haze.rgb * color.a, _Haze.a);
    float shadow = 0.4 * (1.0 - smoothstep(0.4, 1.0, length((extra - vec2(0.0, FEET)) / vec2(0.4, 0.05))));
    result = color + vec4(vec3(0.23, 0.18, 0.38) * shadow, shadow) * (1.0 - color.a);
}
