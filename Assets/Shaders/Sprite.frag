// A picture as it is.
void main() {
    result = texture(picture, at) * tint * inside();
}
