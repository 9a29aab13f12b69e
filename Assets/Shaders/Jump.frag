// A picture as it is; the second texture coordinates belong to the hop.
void main() {
    result = texture(picture, at) * tint * inside();
}
