#include "engine/touch/Touchable.h"

#include "engine/base/Fields.h"

COMPONENT(Touchable, Component)
FIELDS(Touchable, enter, exit, down, up, click, startDrag, beginDrag, drag, endDrag, drop, scroll,
       updateSelected, select, deselect)

Event<Pointer&>& Touchable::of(Kind kind) {
    static constexpr Event<Pointer&> Touchable::*all[] = {
        &Touchable::enter,   &Touchable::exit,      &Touchable::down,      &Touchable::up,
        &Touchable::click,   &Touchable::startDrag, &Touchable::beginDrag, &Touchable::drag,
        &Touchable::endDrag, &Touchable::drop,      &Touchable::scroll,    &Touchable::updateSelected,
        &Touchable::select,  &Touchable::deselect};
    return this->*all[kind];
}
bool Touchable::TakesDrag(Vec2) const { return true; }
bool Touchable::Takes(Kind kind) const { return of(kind).hasListeners(); }
void Touchable::OnTouch(Kind kind, Pointer& pointer) { of(kind).raise(pointer); }
