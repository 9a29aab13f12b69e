// A picture as it is, or partly grey, or partly white.
#pragma masked
void main() {
    vec4 color = texture(picture, at);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), extra.x);
    color.rgb = mix(color.rgb, vec3(color.a), extra.y);
    result = color * tint * inside();
}
