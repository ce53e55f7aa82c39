#include "features/production/ProductionCompleteIcon.h"

#include "engine/base/Fields.h"
#include "features/items/UiItemIcon.h"
#include "ui/motion/UiBouncer.h"

COMPONENT(ProductionCompleteIcon, Component)
FIELDS(ProductionCompleteIcon, itemIcon)

void ProductionCompleteIcon::SetUp(int item, int place) {
    itemId = item;
    index = place;
    itemIcon->SetItemId(item);
    itemIcon->SetTouchEnable(false);
    object.get<UiBouncer>()->StartBouncing(UiBouncer::BounceType::INTERMITTANT);
}

void ProductionCompleteIcon::MoveUp(const List<int>& takenPlaces) {
    int before = 0;
    for (int place : takenPlaces) before += place < index;
    index -= before;
}
