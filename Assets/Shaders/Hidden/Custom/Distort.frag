// The picture wavers like hot air; its edges stay where they are.
uniform float _Blend = 0.5;
uniform float _Horizon = -1;    // the height up to which all keeps still

void main() {
    vec2 wave = vec2(sin(at.y * 46.0 - time * 3.1) + 0.5 * sin(at.y * 83.0 + at.x * 9.0 - time * 4.7), sin(at.x * 37.0 + time * 2.3));
    vec2 fromEdge = smoothstep(0.0, 0.04, min(at, 1.0 - at)) * smoothstep(_Horizon, _Horizon + 0.1, at.y);
    result = texture(picture, at + wave * fromEdge * _Blend * 0.004);
}
