#include <cmath>
#include <numbers>

#include "engine/scene/Engine.h"

// Where an object is. This isn't stored, but worked out at each call from the data of the object and all
// above it.

static const Object* parentOf(const Object& o) { return Engine::in(o).parent; }

static Vec2 sizeOf(const Object& o) {
    Vec2 span = o.anchorMax - o.anchorMin;
    if (span == Vec2{} || !parentOf(o)) return o.size;
    return o.size + sizeOf(*parentOf(o)) * span;
}

static Rect rectOf(const Object& o, Vec2 size) { return {o.pivot * size * -1, size}; }

// What `position` counts from, in the parent's coordinates.
static Vec2 anchor(const Object& o, const Rect& parent) {
    return parent.min + parent.size * (o.anchorMin + (o.anchorMax - o.anchorMin) * o.pivot);
}
static Vec2 anchor(const Object& o) { return parentOf(o) ? anchor(o, parentOf(o)->rect()) : Vec2{}; }

static Affine toParent(const Object& o, Vec2 at) {
    Affine own = o.angle == 0 ? Affine{} : turnedBy(o.angle);
    return {own.right * o.scale.x, own.up * o.scale.y, at};
}

Placement Engine::place(const Object& o, const Placement& parent) {
    Rect rect = rectOf(o, o.size + parent.rect.size * (o.anchorMax - o.anchorMin));
    return {parent.toWorld * toParent(o, anchor(o, parent.rect) + o.position), rect};
}
Placement Engine::place(const Object& o) {
    if (parentOf(o)) return place(o, place(*parentOf(o)));
    return {toParent(o, o.position), rectOf(o, o.size)};
}

Rect Object::rect() const { return rectOf(*this, sizeOf(*this)); }
void Object::resize(Vec2 to) { size = to - (sizeOf(*this) - size); }
Vec2 Object::local() const { return anchor(*this) + position; }
void Object::moveLocal(Vec2 to) { position = to - anchor(*this); }
Affine Object::toWorld() const { return Engine::place(*this).toWorld; }

// Goes through all parents instead of inverting one matrix: an object with a scale of 0 on one axis still
// has coordinates on the other.
Vec2 Object::toOwn(Vec2 world) const {
    Vec2 p = (parentOf(*this) ? parentOf(*this)->toOwn(world) : world) - local();
    if (angle != 0) {
        Affine turn = turnedBy(-angle);
        p = turn(p);
    }
    return {scale.x == 0 ? 0 : p.x / scale.x, scale.y == 0 ? 0 : p.y / scale.y};
}
void Object::moveWorld(Vec2 to) { moveLocal(parentOf(*this) ? parentOf(*this)->toOwn(to) : to); }

// Sets angle and scale so that the object looks as before. A mirrored object can have a negative scale.x or
// a negative scale.y: this keeps the sign of scale.y, so that a character mirrored by scale.x stays so.
static void keepShape(Object& o, const Affine& own) {
    float height = own.up.length() * (o.scale.y < 0 ? -1 : 1);
    if (height == 0) return;
    Vec2 up = own.up / height;
    o.angle = std::atan2(-up.x, up.y) * 180 / std::numbers::pi_v<float>;
    o.scale = {(own.right.x * own.up.y - own.right.y * own.up.x) / height, height};
}
void Engine::putBack(Object& moved, const Placement& before) {
    Affine toOwn = parentOf(moved)->toWorld().inverse();
    const Affine now = moved.toWorld(), &was = before.toWorld;
    if (!(now.right == was.right && now.up == was.up)) keepShape(moved, toOwn * was);
    moved.resize(before.rect.size);
    moved.moveWorld(was.origin);
}
