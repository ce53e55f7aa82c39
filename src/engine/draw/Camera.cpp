#include "engine/draw/Camera.h"

#include "engine/base/Fields.h"
#include "engine/draw/Screen.h"

COMPONENT(Camera, Component)
FIELDS(Camera, halfHeight, layers, order, viewport, background, target, keepsPictures)

Rect Camera::onScreen() const {
    Vec2 all = target ? target->size : screenSize();
    return {viewport.min * all, viewport.size * all};
}
Rect Camera::view() const {
    Vec2 shown = onScreen().size;
    if (halfHeight > 0) shown = shown * (halfHeight * 2 / shown.y);
    return {object.world() - shown / 2, shown};
}
Vec2 Camera::toScreen(Vec2 world) const {
    Rect from = view(), to = onScreen();
    return to.min + (world - from.min) * (to.size.y / from.size.y);
}
Vec2 Camera::toWorld(Vec2 screen) const {
    Rect from = onScreen(), to = view();
    return to.min + (screen - from.min) * (to.size.y / from.size.y);
}
unsigned Camera::layerBits() const {
    if (!layers) return ~0u;
    unsigned bits = 0;
    for (auto [layer, nothing] : layers) bits |= 1u << unsigned(layer);
    return bits;
}
