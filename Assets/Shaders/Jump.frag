#include "Sprite.frag"
