// A picture that lights up.
uniform vec4 _FlashColor = vec4(0);

void main() {
    result = texture(picture, at) * tint * inside();
    result.rgb = min(result.rgb + _FlashColor.rgb * result.a, result.a);
}
