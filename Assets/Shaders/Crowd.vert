// Unfolds a spectator from the point at its feet, and moves it. Red chooses the drawing, green the rhythm; uv2 is where it looks.
#include "Mesh.glsl"
#include "Crowd.glsl"

const float SIZE = 1.95;

void main() {
    float choice = color.r * 3.99;
    float phase = color.g * 40.0;
    float beat = time * (4.5 + 2.0 * fract(color.g * 13.0)) + phase;

    // Who stands cheers for a while and then only sways.
    float joy = mix(smoothstep(0.1, 0.7, sin(time * 0.6 + phase * 1.3)), 1.0, _Waddle);
    float hop = _Hop * joy * abs(sin(beat));
    float stretch = 1.0 + joy * (hop - 0.5 * _Hop) + 0.01 * sin(time * 2.2 + phase);
    float lean = mix(0.03 * sin(time * 1.3 + phase), 0.1 * sin(beat), _Waddle);

    // Some look at their neighbour.
    float turn = _Turn * (fract(choice) > 0.75 ? 2.0 * _Waddle - 1.0 : 1.0);
    float size = SIZE * (0.88 + 0.24 * fract(color.r * 37.0));

    vec3 tone = 1.0 - 0.2 * fract(color.g * vec3(5.0, 11.0, 17.0));

    // From the shadow below the feet to the head. The picture ends at its lower edge.
    vec2 place = vec2((uv.x - 0.5) * turn, uv.y * (FEET + hop + (1.0 - FEET) * stretch));
    place.x += lean * (place.y - FEET);
    vec3 right = vec3(-uv2.y, 0.0, uv2.x);
    put(position + (right * place.x + vec3(0.0, place.y - FEET, 0.0)) * size, vec4(tone, 1.0));
    at = vec2((_Chosen[int(choice)] + uv.x) / _Drawings, FEET + (place.y - FEET - hop) / stretch);
    extra = vec2(uv.x - 0.5, place.y);
}
