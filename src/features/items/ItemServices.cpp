// Provides ShortagePurchase and WarehouseAlert, by which lower folders open popups of this one.

#include "core/CountDirectory.h"
#include "core/services/WarehouseAlert.h"
#include "engine/system/AtStart.h"
#include "farm/services/ShortagePurchase.h"
#include "features/items/UiInsufficientObjectPurchasePopup.h"
#include "features/items/UiWarehouseMaxAlertPopup.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/rewards/MoveIconLayer.h"

namespace {

// Whether some of the coins or items belong to the player already, while their icons are still flying to the
// counters.
bool isOnItsWay(const Map<int, int>& items, int coins) {
    if (coins && CountDirectory::GetCoinCount() > CountDirectory::GetUICoinCount()) return true;
    for (auto [id, count] : items)
        if (CountDirectory::GetItemCount(id) > CountDirectory::GetUIItemCount(id)) return true;
    return false;
}

struct PurchasePopup : ShortagePurchase {
    // If missing things are still flying, they land first, and `onPurchased` lets the caller try again.
    void Offer(const Map<int, int>& items, int coins, const Action<>& onPurchased,
               const Func<bool()>& isWanted) override {
        auto icons = MoveIconLayer::Instance();
        if (icons && icons->IsMoving() && isOnItsWay(items, coins)) {
            InputBlock block("landing", BlockLayer::Type::None);
            return icons->HurryUntil([items, coins] { return !isOnItsWay(items, coins); },
                                     {icons, [block, onPurchased] { block.ReleaseAndThen(onPurchased); }});
        }
        UiInsufficientObjectPurchasePopup::CreateNotEnoughPopup({items, coins}, onPurchased, isWanted);
    }
};

// Opens one popup only, even if a finger that sweeps over many crops calls this often.
struct FullWarehouse : WarehouseAlert {
    void ShowWarehouseMaxAlert() override {
        auto popups = PopupManager::Instance();
        if (popups && !popups->GetPopup<UiWarehouseMaxAlertPopup>())
            popups->CreatePopup<UiWarehouseMaxAlertPopup>(true);
    }
};

const AtStart atStart([] {
    provided<ShortagePurchase> = make<PurchasePopup>();
    provided<WarehouseAlert> = make<FullWarehouse>();
});

}  // namespace
