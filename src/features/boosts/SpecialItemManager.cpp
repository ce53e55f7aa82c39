#include "features/boosts/SpecialItemManager.h"

#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/services/TutorialState.h"
#include "engine/base/Fields.h"
#include "engine/system/AtStart.h"
#include "farm/services/SpecialItems.h"
#include "features/boosts/UiSpecialItemPopup.h"
#include "features/mainscreen/UIFarmArea.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"

COMPONENT(SpecialItemManager, Component)

Handle<SpecialItemManager> SpecialItemManager::Instance;

struct HelpersAtHome : SpecialItems {
    bool OpenPopup() override {
        if (service<TutorialState>().IsTutorial()) return false;
        return bool(PopupManager::Instance()->CreatePopup<UiSpecialItemPopup>(true));
    }
};
static const AtStart atStart([] { provided<SpecialItems> = make<HelpersAtHome>(); });

void SpecialItemManager::OnStarted() {
    if (!service<TutorialState>().IsTutorial()) NetworkManager::Instance()->GetSpecialItemStatusData();
}

void SpecialItemManager::OnUpdate() {
    for (Boost boost : BOOSTS) {
        int itemId = int(boost);
        bool isAtWork = UserDataManager::IsBoosted(boost);
        if (isAtWork == shownItems.has(itemId)) continue;
        if (isAtWork) {
            shownItems.add(itemId);
            UIFarmArea::Instance->ShowSpecialItemIcon(itemId);
        } else {
            shownItems.remove(itemId);
            UIFarmArea::Instance->HideSpecialItemIcon(itemId);
        }
    }
}

// Waits for the server, which sets the boost's end: both must agree on the last harvest that is doubled.
Routine SpecialItemManager::UseSpecialItem(Boost boost) {
    if (UserDataManager::IsBoosted(boost) || !UserDataManager::UseItem(int(boost), 1)) co_return;
    InputBlock block("usespecial");
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(int(boost));
    UseSpecialReq request;
    request.itemId = int(boost);
    request.updatedStatus = status->ConvertToHash();
    ServerReply reply = NetworkManager::Instance()->UseSpecial(request);
    co_await reply;
}
