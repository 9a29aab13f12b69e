// Stands before every shader. Colours that leave a shader are multiplied by their alpha.
uniform float time;        // seconds of game time

// Distance to the edge of a rounded rectangle around 0, less than 0 inside.
float rounded(vec2 at, vec2 halfSize, float radius) {
    vec2 q = abs(at) - halfSize + radius;
    return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - radius;
}

#ifdef FRAGMENT
uniform sampler2D picture;

in vec4 tint;              // the vertex colour, multiplied by its alpha
in vec2 at;                // in the picture, from its lower left
in vec2 extra;             // the second texture coordinates; in pictures the shares of grey and of white
out vec4 result;

#ifdef CUT
uniform vec4 cut;          // centre and half size of the rounded shape that cuts what is drawn
uniform float cutRadius;
in vec2 place;

float inside() {
    float distance = rounded(place - cut.xy, cut.zw, cutRadius);
    return clamp(0.5 - distance / fwidth(place.y), 0.0, 1.0);
}
#else
float inside() { return 1.0; }
#endif
#endif
