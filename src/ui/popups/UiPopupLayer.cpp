#include "ui/popups/UiPopupLayer.h"

#include "engine/base/Fields.h"

COMPONENT(UiPopupLayer, Component)

bool UiPopupLayer::ShowsAny() const {
    for (auto& popup : object.children())
        if (popup->shown()) return true;
    return false;
}

bool UiPopupLayer::UpdateQueuedPopups() {
    if (ShowsAny()) return true;
    while (queuedPopups.size()) {
        Handle<Object> next = queuedPopups[0];
        queuedPopups.removeAt(0);
        if (!next) continue;  // it was destroyed while it waited
        next->show();
        return true;
    }
    return false;
}
