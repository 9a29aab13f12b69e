// A picture as it is, or with a share of its colour taken out.
void main() {
    vec4 color = texture(picture, at);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), extra.x);
    result = color * tint * inside();
}
