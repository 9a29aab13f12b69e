// A monster in its colours, with a tint and a wavering outline.
#include "Recolour.glsl"

uniform float _Alpha = 1;
uniform vec4 _Color = vec4(1);
uniform float _OutlineBlend = 0;
uniform vec4 _OutlineColor = vec4(0);
uniform float _Outline_Width = 0.015;
uniform float _Outline_uvDistortion = 0.03;
uniform vec4 _Outline_uvNoiseTiling = vec4(2.21, 1.97, 0, 0);
uniform float _Outline_uvNoiseScale = 50;
uniform float _Outline_TimeScale = 0.4;

// The quad may be larger than the picture, which ends at its edges.
float within(vec2 uv) {
    vec2 size = vec2(textureSize(picture, 0));
    vec2 sides = clamp(uv * size + 0.5, 0.0, 1.0) * clamp((1.0 - uv) * size + 0.5, 0.0, 1.0);
    return sides.x * sides.y;
}

#pragma optional _OutlineBlend
#ifdef OPTIONAL
const int DIRECTIONS = 12;

float random(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }

float noise(vec2 p) {
    vec2 cell = floor(p), part = smoothstep(0.0, 1.0, fract(p));
    float low = mix(random(cell), random(cell + vec2(1, 0)), part.x);
    float high = mix(random(cell + vec2(0, 1)), random(cell + vec2(1, 1)), part.x);
    return mix(low, high, part.y);
}

float alphaAt(vec2 uv) { return textureLod(picture, uv, 0.0).a * within(uv); }

float outline() {
    vec2 p = (at * _Outline_uvNoiseTiling.xy + _Outline_uvNoiseTiling.zw) * _Outline_uvNoiseScale * 0.1;
    p.y -= time * _Outline_TimeScale * 10.0;
    vec2 waver = (vec2(noise(p), noise(p + 37.0)) - 0.5) * _Outline_uvDistortion;
    float most = 0.0;
    for (int i = 0; i < DIRECTIONS; i++) {
        float angle = float(i) * 6.2832 / float(DIRECTIONS);
        most = max(most, alphaAt(at + waver + vec2(cos(angle), sin(angle)) * _Outline_Width));
    }
    return most * _OutlineBlend;
}
#endif

void main() {
    vec4 monster = recoloured() * within(at);
    monster.rgb = mix(monster.rgb, vec3(monster.a), extra.y);
#ifdef OPTIONAL
    monster += vec4(_OutlineColor.rgb, 1.0) * _OutlineColor.a * outline() * (1.0 - monster.a);
#endif
    result = monster * _Alpha * vec4(_Color.rgb * _Color.a, _Color.a) * tint * inside();
}
