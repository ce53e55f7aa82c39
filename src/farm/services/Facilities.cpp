#include "farm/services/Facilities.h"

#include "core/tables/LocalizeHolder.h"
#include "farm/decos/ProductionDecoObject.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

void Facilities::OpenPanel(ProductionDecoObject& facility) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitle(texts.GetDecoName(facility.decoId));
    popup->SetBodyText(texts.GetText("farm_mes_facility_closed"));
}
