#include "ui/popups/UiPopupOpening.h"

#include <utility>

#include "app/BackListener.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Drawing.h"
#include "ui/popups/UiPopupDim.h"

COMPONENT(UiPopupOpening, Component)
FIELDS(UiPopupOpening, window, openSeconds, leaveSeconds, waitSeconds, smallest, slide)

// Moves the window by the difference only, since a layout may place it meanwhile.
void UiPopupOpening::SlideTo(float part) {
    window->position += slide * (part - away);
    away = part;
}

void UiPopupOpening::OnEnabled() {
    auto canvas = object.get<Canvas>();
    canvas->alpha = 0;
    window->scale = {smallest, smallest};
    SlideTo(1);
    moving = tween()
                 .to(canvas, &Canvas::alpha, 1, openSeconds)
                 .delay(waitSeconds)
                 .ease(Ease::OutCubic)
                 .with(window, &Object::scale, {1, 1}, openSeconds)
                 .ease(Ease::OutBack)
                 .runWith(this, openSeconds, [this](float part) { SlideTo(1 - part); })
                 .ease(Ease::OutCubic);
}

void UiPopupOpening::Close(Object& what) {
    auto opening = what.get<UiPopupOpening>();
    if (opening && what.active())
        opening->Leave();
    else
        destroy(what);
}

void UiPopupOpening::Leave() {
    if (std::exchange(isLeaving, true)) return;
    auto canvas = object.get<Canvas>();
    canvas->touchable = false;
    moving.stop();
    // Rest waits for the tween, since the code that closes a popup may still use its components.
    moving = tween()
                 .call({this, &UiPopupOpening::Rest})
                 .to(canvas, &Canvas::alpha, 0, leaveSeconds)
                 .with(window, &Object::scale, {smallest, smallest}, leaveSeconds)
                 .runWith(this, leaveSeconds,
                          [this, from = away](float part) { SlideTo(from + (1 - from) * part); })
                 .call({this, [this] { destroy(object); }});
}

// Disables all components but those that draw it. The BackListener stays, without actions: a further press of
// the back key isn't meant for what lies below.
void UiPopupOpening::Rest() {
    for (auto& each : object.all<Component>()) {
        if (auto back = dynamic_cast<BackListener*>(each.get())) {
            back->OnBackButtonEvent = {};
            continue;
        }
        bool isSeen = dynamic_cast<Drawing*>(each.get()) || dynamic_cast<Canvas*>(each.get()) ||
                      dynamic_cast<UiPopupDim*>(each.get());
        if (!isSeen && each.get() != this) each->enable(false);
    }
}

void UiPopupOpening::OnDisabled() { moving.finish(); }
