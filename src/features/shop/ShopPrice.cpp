#include "features/shop/ShopPrice.h"

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "engine/base/Error.h"
#include "features/items/CanPay.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/texts/UiTextCountIcon.h"

using Currency = ShopCurrencyType;

bool ShopPrice::CheckHaveEnough() const {
    switch (currency) {
        case Currency::COIN: return CountDirectory::CheckHaveEnoughCoin(cost);
        case Currency::JEWEL: return CountDirectory::CheckHaveEnoughJewel(cost);
        case Currency::POINT: return CountDirectory::CheckHaveEnoughPoint(cost);
        case Currency::RECYCLE: return CountDirectory::CheckHaveEnoughRecyclePoint(cost);
        default: return true;
    }
}

// Points can't be bought, so a popup only says that they are too few.
static bool hasPoints(const ShopPrice& price, int owned, const char* otherwise) {
    if (price.cost <= owned) return true;
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(otherwise);
    return false;
}

bool ShopPrice::CanPay(const Action<>& tryAgain) const {
    switch (currency) {
        case Currency::FREE:
        case Currency::REAL: return true;  // the store asks for the money itself
        case Currency::COIN: return canPay({}, cost, tryAgain);
        case Currency::JEWEL: return canPayJewels(cost);
        case Currency::POINT:
            return hasPoints(*this, CountDirectory::GetPointCount(), "exchange_house_lack_mes");
        case Currency::RECYCLE:
            return hasPoints(*this, CountDirectory::GetRecyclePointCount(),
                             "exchange_recycle_point_lack_mes");
        default: return false;
    }
}

void ShopPrice::Pay() const {
    switch (currency) {
        case Currency::COIN: return UserDataManager::UseCoin(cost);
        case Currency::JEWEL: return UserDataManager::UseJewel(cost);
        case Currency::POINT: return UserDataManager::UseSubscriptionPoints(cost);
        case Currency::RECYCLE: return UserDataManager::UseRecyclePoints(cost);
        default: return;
    }
}

Ref<Sprite> ShopPrice::Picture() const {
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    switch (currency) {
        case Currency::COIN: return sprites.GetSingleSprite(SpriteSingleType::COIN);
        case Currency::JEWEL: return sprites.GetSingleSprite(SpriteSingleType::JEWEL);
        case Currency::POINT: return sprites.GetSingleSprite(SpriteSingleType::POINT);
        case Currency::RECYCLE: return sprites.GetSingleSprite(SpriteSingleType::RECYCLE_POINT);
        default: return nullptr;
    }
}

void ShopPrice::ShowOn(UiTextCountIcon& label) const {
    if (isFree()) return label.SetFree();
    if (currency == Currency::REAL)
        return label.Init({.countText = UserDataManager::GetIapProductCostText(productId), .hideIcon = true});
    label.Init({.count = cost, .countNotEnough = !CheckHaveEnough(), .iconSprite = Picture()});
}
