#include "Mesh.glsl"

void main() {
    put(position, color);
}
