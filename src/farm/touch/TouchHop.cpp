#include "farm/touch/TouchHop.h"

Tween touchHop(Handle<Object> who, float height, float scaleFactor, float halfSeconds) {
    Vec2 ground = who->position, size = who->scale;
    return tween()
        .to(who, &Object::position, ground + Vec2{0, height}, halfSeconds)
        .ease(Ease::Linear)
        .with(who, &Object::scale, size * scaleFactor, halfSeconds)
        .ease(Ease::Linear)
        .to(who, &Object::position, ground, halfSeconds)
        .ease(Ease::Linear)
        .with(who, &Object::scale, size, halfSeconds)
        .ease(Ease::Linear);
}
