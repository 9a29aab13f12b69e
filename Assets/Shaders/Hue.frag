// A picture whose colours are turned around the colour wheel, and maybe partly grey.
uniform float _Hue = 0.0;  // whole turns

void main() {
    vec4 color = texture(picture, at) * tint;
    vec3 grey = vec3((color.r + color.g + color.b) / 3.0);
    float angle = _Hue * 6.2831853;
    color.rgb = clamp(grey + (color.rgb - grey) * cos(angle) + (color.brg - color.gbr) * 0.57735 * sin(angle), 0.0, color.a);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), extra.x);
    result = color * inside();
}
