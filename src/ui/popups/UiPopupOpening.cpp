#include "ui/popups/UiPopupOpening.h"

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"

COMPONENT(UiPopupOpening, Component)
FIELDS(UiPopupOpening, window, openSeconds, leaveSeconds, smallest, slide)

// Whoever places the window meanwhile is right, too.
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
                 .ease(Ease::OutCubic)
                 .with(window, &Object::scale, {1, 1}, openSeconds)
                 .ease(Ease::OutBack)
                 .runWith(this, openSeconds, [this](float part) { SlideTo(1 - part); })
                 .ease(Ease::OutCubic);
}

void UiPopupOpening::Leave() {
    auto canvas = object.get<Canvas>();
    canvas->touchable = false;
    moving.stop();
    moving = tween()
                 .to(canvas, &Canvas::alpha, 0, leaveSeconds)
                 .with(window, &Object::scale, {smallest, smallest}, leaveSeconds)
                 .runWith(this, leaveSeconds,
                          [this, from = away](float part) { SlideTo(from + (1 - from) * part); })
                 .call({this, [this] { destroy(object); }});
}

void UiPopupOpening::OnDisabled() { moving.finish(); }
