#include "engine/draw/Image.h"

#include <cmath>

#include "engine/base/Fields.h"
#include "engine/draw/Painter.h"

COMPONENT(Image, Drawing)
FIELDS(Image, sprite, tiled, round)

Rect Image::extent() const {
    Rect rect = object.rect();
    if (sprite && rect.size == Vec2()) return {object.pivot * sprite->size * -1, sprite->size};
    return rect;
}

void Image::draw(Painter& painter) {
    const Ref<Sprite>& shown = this->shown();
    if (!shown) return;
    if (tint != Color{}) {
        Painter::Look look = painter.look();
        look.color = {look.color.r * tint.r, look.color.g * tint.g, look.color.b * tint.b,
                      look.color.a * tint.a};
        painter.look(look);
    }
    Rect all = extent();
    if (round > 0) return painter.rounded(*shown, all, round);
    if (!tiled) return painter.picture(*shown, all);
    painter.tiles(*shown, all);
}
