// A picture of the interface that can turn grey, take on a colour and shine.
uniform float effectFactor = 0;          // 1: grey
uniform vec4 effectColor = vec4(1);
uniform float colorFactor = 0;           // 1: all of it in effectColor
uniform float shinePlace = -1;           // where the shine is on its way over the graphic, 0 to 1
uniform float shineWidth = 0.25;
uniform float shineStrength = 0.6;

void main() {
    result = texture(picture, at) * tint * inside();
    result.rgb = mix(result.rgb, vec3(dot(result.rgb, vec3(0.2126, 0.7152, 0.0722))), effectFactor);
    result.rgb = mix(result.rgb, effectColor.rgb * result.a, colorFactor);
    float way = shinePlace * (1.3 + shineWidth) - shineWidth / 2.0;
    float shine = 1.0 - smoothstep(0.0, shineWidth / 2.0, abs(extra.x + 0.3 * extra.y - way));
    result.rgb += shine * shineStrength * (result.a - result.rgb);
}
