#include "ui/texts/UiTitleRibbon.h"

#include <cmath>

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiTitleRibbon, Component)
FIELDS(UiTitleRibbon, title)

void UiTitleRibbon::OnLateUpdate() { object.get<Canvas>()->enable(!title->text.empty() && !isCrowded()); }

bool UiTitleRibbon::isCrowded() const {
    // Ribbons are too close if their middles are nearer than so many ribbon heights.
    constexpr float NEAR = 1.8f;
    auto own = object.above<UiPopupScript>();
    if (!own) return false;
    Handle<Object> layer = own->object.parent();
    for (int i = own->object.index() + 1; i < layer->childCount(); ++i) {
        auto popup = layer->child(i)->get<UiPopupScript>();
        if (!popup || !popup->object.active() || !popup->titleTextArea) continue;
        float distance = std::abs(popup->titleTextArea->object.center().y - object.center().y);
        if (distance < NEAR * object.rect().size.y) return true;
    }
    return false;
}
