#include "features/boosts/UiSpecialItemPopup.h"

#include "core/records/Boost.h"
#include "core/tables/ItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/boosts/UiSpecialItemPopupPanel.h"

COMPONENT(UiSpecialItemPopup, Component)
FIELDS(UiSpecialItemPopup, panelParentRect, panelTemplate)

void UiSpecialItemPopup::OnCreated() {
    for (Boost boost : BOOSTS)
        if (ItemHolder::INSTANCE->FindById(int(boost)))
            instantiate(panelTemplate, panelParentRect)->Init(boost);
}
