// A picture drawn in greys takes on the colours of a skin. Its mask says how much of each colour belongs where.
uniform sampler2D _colorMaskTexture;
uniform sampler2D _lightingTexture;
uniform vec4 _color1 = vec4(1);
uniform vec4 _color1_Top = vec4(0);      // alpha: how far the colour changes to this one towards the top
uniform vec4 _color2 = vec4(1);
uniform vec4 _color2_Top = vec4(0);
uniform vec4 _color3 = vec4(1);
uniform vec4 _color3_Top = vec4(0);
uniform vec4 _color4 = vec4(1);

// A small picture of closed eyes lies over a part of the large one. Its edges are clear, so nothing of it shows beyond them.
uniform sampler2D _closedEyesTexture;
uniform sampler2D _closedEyesMaskTexture;
uniform vec4 _closedEyesPlace = vec4(0); // lower left corner and size; none while the eyes are open

vec3 upwards(vec4 low, vec4 high) { return mix(low.rgb, high.rgb, high.a * at.y); }

vec4 recoloured() {
    vec4 base = texture(picture, at);
    vec4 share = texture(_colorMaskTexture, at);
    if (_closedEyesPlace.z > 0.0) {
        vec2 part = (at - _closedEyesPlace.xy) / _closedEyesPlace.zw;
        vec4 eyes = texture(_closedEyesTexture, part);
        base = eyes + base * (1.0 - eyes.a);
        share = texture(_closedEyesMaskTexture, part) + share * (1.0 - eyes.a);
    }
    share /= max(dot(share, vec4(1.0)), 1.0);
    vec3 color = vec3(1.0 - dot(share, vec4(1.0)))
        + share.r * upwards(_color1, _color1_Top) + share.g * upwards(_color2, _color2_Top)
        + share.b * upwards(_color3, _color3_Top) + share.a * _color4.rgb;
    return vec4(base.rgb * color + texture(_lightingTexture, at).rgb * base.a, base.a);
}
