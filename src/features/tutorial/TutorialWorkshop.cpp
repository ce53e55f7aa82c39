#include "features/tutorial/TutorialWorkshop.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/scene/Search.h"
#include "farm/decos/DecoObject.h"
#include "features/items/TimeShortenButton.h"
#include "features/items/TimeShortenDialog.h"
#include "features/production/ProductionCompleteIcon.h"
#include "features/production/ProductionPopup.h"
#include "features/production/ProductionPopupContents.h"
#include "features/tutorial/TutorialLead.h"
#include "features/tutorial/TutorialStep.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

static Workshop ownWorkshop(int decoId) {
    Handle<DecoObject> building = TutorialStep::DecosOf(decoId)[0];
    return Workshop::Own(decoId, building->GetGridX(), building->GetGridY());
}

TutorialWorkshop::TutorialWorkshop(int decoId) : workshop(ownWorkshop(decoId)) {
    std::int64_t now = CommonUtil::DeviceTime();
    for (const Ref<ProductionSlot>& slot : workshop.record->slots)
        if (auto item = ProductionItemHolder::INSTANCE->FindById(slot->itemID))
            slot->endTime = std::max(slot->endTime, now + item->time * std::int64_t(1000));
}

// ---- Its popup, found by its type: PopupManager's list may begin with a LevelUpPopup that waits
static Handle<UiPopupScript> openPopup() { return PopupManager::Instance()->GetPopup<ProductionPopup>(); }

Handle<Object> TutorialWorkshop::Popup() { return openPopup()->object; }
bool TutorialWorkshop::IsOpen() { return bool(openPopup()); }
void TutorialWorkshop::Close() {
    if (auto popup = openPopup()) popup->Close();
}

bool TutorialWorkshop::HurryUp(TutorialLead& lead) const {
    if (auto dialog = findFirst<TimeShortenDialog>()) {
        lead.Tap(dialog->btnUseCurrency->object);
        return true;
    }
    auto button = Popup()->all<TimeShortenButton>().find(
        [](const Handle<TimeShortenButton>& each) { return each->object.active(); });
    if (button) lead.Tap(button->object);
    return bool(button);
}
bool TutorialWorkshop::Collect(TutorialLead& lead) const {
    auto ready = Inside<ProductionPopupContents>()->completeArea->below<ProductionCompleteIcon>();
    if (ready) lead.Tap(ready->object);
    return bool(ready);
}
