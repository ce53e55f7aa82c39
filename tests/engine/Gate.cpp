#include "Gate.h"

#include "engine/base/Fields.h"
#include "engine/scene/Tween.h"

COMPONENT(Gate, Component)
FIELDS(Gate, leaf, openSeconds, onOpened)
HANDLERS(Gate, Open)

void Gate::Open() {
    if (!swinging.running()) swinging = start(Swing());
}

Routine Gate::Swing() {
    co_await tween().to(leaf, &Object::angle, 90, 0.5f);
    onOpened.raise();
    co_await seconds(openSeconds);
    co_await tween().to(leaf, &Object::angle, 0, 0.5f).ease(Ease::InQuad);
}
