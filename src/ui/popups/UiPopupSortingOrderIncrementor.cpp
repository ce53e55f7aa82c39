#include "ui/popups/UiPopupSortingOrderIncrementor.h"

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "ui/layout/UiCanvasSortingOrderContainer.h"

COMPONENT(UiPopupSortingOrderIncrementor, Component)

void UiPopupSortingOrderIncrementor::OnEnabled() {
    auto canvas = object.get<Canvas>();
    for (int i = object.index(); i-- > 0;) {
        auto below = object.parent()->child(i);
        auto other = below->get<Canvas>();
        if (!other || !below->active()) continue;
        canvas->order = other->currentOrder() + ORDER_INCREMENT;
        return;
    }
    canvas->order = UiCanvasSortingOrderContainer::CanvasSortingOrder(object) + 1;
}
