#include "ui/texts/UiTitleRibbon.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "ui/popups/UiPopupOpening.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiTitleRibbon, Component)
FIELDS(UiTitleRibbon, title)

void UiTitleRibbon::OnLateUpdate() {
    auto canvas = object.get<Canvas>();
    canvas->alpha = 1 - Crowding();
    canvas->enable(!title->text.empty() && canvas->alpha > 0);
}

// Where the title lies once its window has stopped growing.
static float restingHeight(const UiPopupScript& popup) {
    float now = popup.titleTextArea->object.center().y;
    auto opening = popup.object.get<UiPopupOpening>();
    if (!opening || opening->window->scale.y <= 0) return now;
    float middle = opening->window->world().y;
    return middle + (now - middle) / opening->window->scale.y;
}

float UiTitleRibbon::Crowding() const {
    // Ribbons are too close if their middles are nearer than so many ribbon heights.
    constexpr float NEAR = 1.8f;
    auto own = object.above<UiPopupScript>();
    if (!own) return 0;
    float crowding = 0;
    Handle<Object> layer = own->object.parent();
    for (int i = own->object.index() + 1; i < layer->childCount(); ++i) {
        auto popup = layer->child(i)->get<UiPopupScript>();
        if (!popup || !popup->object.active() || !popup->titleTextArea) continue;
        float distance = std::abs(restingHeight(*popup) - object.center().y);
        if (distance < NEAR * object.rect().size.y)
            crowding = std::max(crowding, popup->object.get<Canvas>()->alpha);
    }
    return crowding;
}
