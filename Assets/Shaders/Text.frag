// Letters from a distance field: 128 is the edge, and 12.8 steps are one pixel of the field.
#pragma masked
void main() {
    vec2 size = vec2(textureSize(picture, 0));
    float pixel = length(fwidth(at * size)) * 0.7071;      // pixels of the field in one of the screen
    float distance = (texture(picture, at).r * 255.0 - 128.0) / 12.8 + extra.x;
    result = tint * clamp(0.5 + distance / pixel, 0.0, 1.0) * inside();
}
