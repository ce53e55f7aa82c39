#include "ui/popups/UiPopupOpening.h"

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"

COMPONENT(UiPopupOpening, Component)
FIELDS(UiPopupOpening, window, openSeconds, smallest)

void UiPopupOpening::OnEnabled() {
    auto canvas = object.get<Canvas>();
    canvas->alpha = 0;
    window->scale = {smallest, smallest};
    opening = tween()
                  .to(canvas, &Canvas::alpha, 1, openSeconds)
                  .with(window, &Object::scale, {1, 1}, openSeconds)
                  .ease(Ease::OutCubic);
}

void UiPopupOpening::OnDisabled() { opening.finish(); }
