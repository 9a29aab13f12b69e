// A recoloured picture, flat, to be kept as a picture of its own.
#include "Recolour.glsl"

void main() {
    result = recoloured();
}
