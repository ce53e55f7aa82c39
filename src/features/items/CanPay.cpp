#include "features/items/CanPay.h"

#include "core/Shortage.h"
#include "farm/services/ShortagePurchase.h"
#include "features/items/UiInsufficientObjectPurchasePopup.h"

bool canPay(const Map<int, int>& items, int coins, const Action<>& tryAgain, const Func<bool()>& isWanted) {
    Shortage missing = Shortage::Of(items, coins);
    if (!missing) return true;
    service<ShortagePurchase>().Offer(missing.items, missing.coins, tryAgain, isWanted);
    return false;
}

bool canPayJewels(int jewels) {
    int missing = Shortage::OfJewels(jewels);
    if (missing) UiInsufficientObjectPurchasePopup::CreateNotEnoughPopupJewel(missing);
    return !missing;
}
