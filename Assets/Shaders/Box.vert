layout(location = 0) in vec4 placeAndLocal;
layout(location = 1) in vec4 halfSizeEndDrop;
layout(location = 2) in vec4 radius;
layout(location = 3) in vec4 borderShineLipOpacity;
layout(location = 4) in vec4 borderColor;
layout(location = 5) in vec4 topColor;
layout(location = 6) in vec4 bottomColor;
layout(location = 7) in vec4 shineColor;
layout(location = 8) in vec4 lipColor;
layout(location = 9) in vec4 dropColor;

uniform mat4 view;

out vec2 local;
flat out vec4 shape;       // half size, where the gradient ends, drop of the shadow
flat out vec4 corners;
flat out vec4 edges;       // border, heights of shine and lip, opacity
flat out vec4 ink, top, bottom, shine, lip, shadow;
#ifdef CUT
out vec2 place;
#endif

void main() {
    local = placeAndLocal.zw;
    shape = halfSizeEndDrop;
    corners = radius;
    edges = borderShineLipOpacity;
    ink = borderColor;
    top = topColor;
    bottom = bottomColor;
    shine = shineColor;
    lip = lipColor;
    shadow = dropColor;
#ifdef CUT
    place = placeAndLocal.xy;
#endif
    gl_Position = view * vec4(placeAndLocal.xy, 0.0, 1.0);
}
