// A graphic that hops: its red says how high, its place on the canvas when.
#include "Mesh.glsl"

void main() {
    float way = fract(time * 1.5 + uv2.x * 0.001);
    float hop = color.r * 40.0 * way * (1.0 - way);
    put(position + vec3(0.0, hop, 0.0), vec4(1.0, color.gba));
}
