#include "farm/decos/Effect.h"

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Routine.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(Effect, Component)
FIELDS(Effect, effectAnimation, OnFinish)

void Effect::OnCreated() {
    effectAnimation->onEnd.add({this, &Effect::OnPlayed});
    SetLoop(true);
    start(CountPopups());
}
Routine Effect::CountPopups() {
    co_await endOfFrame();  // the popup that it belongs to has opened by then
    popupsBelow = UiPopupScript::popupCount;
}
void Effect::OnUpdate() {
    bool isCovered = popupsBelow >= 0 && UiPopupScript::popupCount > popupsBelow;
    object.get<Canvas>()->enable(wanted && !isCovered);
}
void Effect::SetSortingOrder(SortingLayer layer, int order) {
    Canvas& canvas = *object.get<Canvas>();
    canvas.sortingLayer = layer;
    canvas.order = order < 0 ? Canvas::Inherit : order;
}
void Effect::SetLoop(bool isLoop) {
    loops = isLoop;
    effectAnimation->play("play", 1);  // one round at a time, so that OnFinish comes after each
}
void Effect::SetActive(bool active) { wanted = active; }
void Effect::OnPlayed() {
    OnFinish.raise();
    if (loops)
        effectAnimation->play("play", 1);
    else
        destroy(object);
}
