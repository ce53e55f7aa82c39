#include "farm/decos/Bobbing.h"

Tween bob(const Handle<Object>& what) {
    constexpr float HEIGHT = 30, HALF = 0.5f;
    Vec2 ground = what->position;
    return tween()
        .to(what, &Object::position, ground + Vec2{0, HEIGHT}, HALF)
        .ease(Ease::InOutQuad)
        .to(what, &Object::position, ground, HALF)
        .ease(Ease::InOutQuad)
        .repeat();
}
