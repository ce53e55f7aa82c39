#include "engine/touch/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/draw/DrawnScene.h"

COMPONENT(Slider, Touchable)
FIELDS(Slider, value, from, to, interactable, vertical, handle, fill, onChange)

void Slider::set(float wanted) {
    float next = std::clamp(wanted, std::min(from, to), std::max(from, to));
    if (next == value) return;
    value = next;
    onChange.raise(value);
}
float Slider::part() const { return from == to ? 0 : std::clamp((value - from) / (to - from), 0.f, 1.f); }
void Slider::setPart(float wanted) { set(from + (to - from) * wanted); }

// It takes Down only so that no object around it takes the press, and with it the click.
bool Slider::Takes(Kind kind) const {
    return kind == Down || kind == Click || kind == Drag || Touchable::Takes(kind);
}
bool Slider::TakesDrag(Vec2 way) const {
    return vertical ? std::abs(way.y) >= std::abs(way.x) : std::abs(way.x) >= std::abs(way.y);
}

void Slider::OnTouch(Kind kind, Pointer& pointer) {
    if (interactable && (kind == Click || kind == Drag)) follow(pointer);
    Touchable::OnTouch(kind, pointer);
}

void Slider::follow(const Pointer& pointer) {
    Handle<Camera> camera = DrawnScene::current().cameraOf(object);
    if (!camera) return;
    Rect area = object.rect();
    Vec2 at = object.toOwn(camera->toWorld(pointer.position)) - area.min;
    float length = vertical ? area.size.y : area.size.x;
    if (length > 0) setPart(std::clamp((vertical ? at.y : at.x) / length, 0.f, 1.f));
}

void Slider::OnEnabled() { OnLateUpdate(); }

void Slider::OnLateUpdate() {
    float Vec2::*along = vertical ? &Vec2::y : &Vec2::x;
    if (fill) fill->anchorMax.*along = part();
    if (handle) handle->anchorMin.*along = handle->anchorMax.*along = part();
}
