#include "engine/draw/Image.h"

#include <cmath>

#include "engine/base/Fields.h"
#include "engine/draw/Painter.h"

COMPONENT(Image, Drawing)
FIELDS(Image, sprite, tiled)

Rect Image::extent() const {
    Rect rect = object.rect();
    if (sprite && rect.size == Vec2()) return {object.pivot * sprite->size * -1, sprite->size};
    return rect;
}

void Image::draw(Painter& painter) {
    if (!sprite) return;
    Rect all = extent();
    if (!tiled) return painter.picture(*sprite, all);
    painter.tiles(*sprite, all);
}
