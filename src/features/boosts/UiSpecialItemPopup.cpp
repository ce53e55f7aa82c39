#include "features/boosts/UiSpecialItemPopup.h"

#include "core/records/Boost.h"
#include "core/tables/ItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/boosts/UiSpecialItemPopupPanel.h"

COMPONENT(UiSpecialItemPopup, Component)
FIELDS(UiSpecialItemPopup, panelParentRect, panelTemplate)

void UiSpecialItemPopup::OnCreated() {
    using enum Boost;
    for (Boost boost : {DOUBLE_CROPS, DOUBLE_ANIMAL_PRODUCTS, FAST_KITCHENS, CHEAP_DELIVERIES})
        if (ItemHolder::INSTANCE->FindById(int(boost)))
            instantiate(panelTemplate, panelParentRect)->Init(boost);
}
