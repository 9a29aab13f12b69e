// A rounded shape with outline, gradient, shine, lip and shadow.
#pragma masked
in vec2 local;
flat in vec4 shape;
flat in vec4 corners;      // upper left, upper right, lower right, lower left
flat in vec4 edges;
flat in vec4 ink, top, bottom, shine, lip, shadow;

float pixel;

float box(vec2 p, vec2 halfSize, float inset) {
    vec2 side = p.x < 0.0 ? corners.xw : corners.yz;
    return rounded(p, halfSize, max((p.y < 0.0 ? side.x : side.y) - inset, 0.0));
}

float cover(float distance) { return clamp(0.5 - distance / pixel, 0.0, 1.0); }

vec4 over(vec4 color, float share, vec4 below) {
    float alpha = color.a * share;
    return vec4(color.rgb * alpha, alpha) + below * (1.0 - alpha);
}

// Whether a point of a dashed outline lies on a dash: twice as long as wide, a whole number of them from middle to middle.
float dash(vec2 p, vec2 halfSize, float width) {
    vec2 middle = halfSize - width / 2.0;
    float radius = max(corners.x - width / 2.0, 0.0);
    vec2 side = middle - radius, bend = abs(p) - side;
    float arc = radius * 1.5708, way = side.x + arc + side.y;
    float at = bend.x <= 0.0 ? abs(p.x) : bend.y <= 0.0 ? side.x + arc - bend.y : side.x + radius * atan(bend.x, bend.y);
    float count = max(round(way / (4.0 * width)), 1.0);
    return cover((abs(fract(at / way * count + 0.5) - 0.5) * way / count) - width);
}

void main() {
    vec2 halfSize = shape.xy;
    float border = abs(edges.x);
    vec2 inner = halfSize - border;
    pixel = fwidth(local.y);

    float outline = cover(box(local, halfSize, 0.0));
    float fill = cover(box(local, inner, border));
    float line = outline - fill;
    if (edges.x < 0.0) {
        line *= dash(local, halfSize, border);
        fill = outline - line;
    }
    result = over(ink, line, vec4(0.0));
    if (shape.w > 0.0)
        result += over(shadow, cover(box(local - vec2(0.0, shape.w), halfSize, 0.0)) * (1.0 - outline), vec4(0.0));

    float height = (local.y + inner.y) / (2.0 * inner.y * shape.z);
    vec4 color = mix(top, bottom, clamp(height, 0.0, 1.0));
    color.rgb *= color.a;
    float aboveLip = edges.z != 0.0 ? cover(box(local + vec2(0.0, edges.z), inner, border)) : 1.0;
    color = over(lip, 1.0 - aboveLip, color);
    if (edges.y != 0.0)
        color = over(shine, (1.0 - cover(box(local - vec2(0.0, edges.y), inner, border))) * aboveLip, color);
    result = (result + color * fill) * edges.w * inside();
}
