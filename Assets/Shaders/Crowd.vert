// Unfolds a spectator from the point at its feet and lets it hop. Red chooses the drawing, green the rhythm; uv2 is where it looks.
#include "Mesh.glsl"

uniform float _Drawings = 1;

const float Size = 1.7;
const float Hop = 0.22;

void main() {
    vec3 right = vec3(-uv2.y, 0.0, uv2.x);
    float hop = max(sin(time * (4.0 + 3.0 * color.g) + 40.0 * color.g), 0.0);
    float stretch = 0.96 + 0.08 * hop;
    put(position + right * (uv.x - 0.5) * Size / stretch + vec3(0.0, uv.y * Size * stretch + hop * Hop, 0.0), vec4(1.0));
    at.x = (min(floor(color.r * _Drawings), _Drawings - 1.0) + uv.x) / _Drawings;
}
