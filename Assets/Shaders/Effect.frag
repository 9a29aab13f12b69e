// Sparks, smoke and glows. Light is added and covers nothing.
uniform vec4 _TintColor = vec4(1);
uniform float _Additive = 0;

void main() {
    result = texture(picture, at) * vec4(_TintColor.rgb * _TintColor.a, _TintColor.a) * tint * inside();
    result.a *= 1.0 - _Additive;
}
