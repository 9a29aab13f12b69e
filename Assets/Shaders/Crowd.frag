// A spectator: one of the drawings that stand side by side in the picture.
uniform float _Drawings = 1;
uniform vec4 _Haze = vec4(0, 0, 0, 0);      // the colour of the air, and how much of it lies over the crowd

void main() {
    vec4 color = texture(picture, at);
    result = vec4(mix(color.rgb, _Haze.rgb * color.a, _Haze.a), color.a);
}
