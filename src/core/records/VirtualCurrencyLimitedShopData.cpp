#include "core/records/VirtualCurrencyLimitedShopData.h"

#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "engine/base/Fields.h"

FIELDS(VirtualCurrencyLimitedShopItem, id, index, presentAmount, presentCode, presentType, price, priceType,
       text, availableCount, purchasedCount)
FIELDS(VirtualCurrencyLimitedShop, displayOrder, id, title, startTime, endTime, limitedShopItems)
FIELDS(VirtualCurrencyLimitedShopData, latestId, limitedShopList, shopSeen)
FIELDS(VirtualCurrencyLimitedShopBuyResponseBox, boxId, items)

int VirtualCurrencyLimitedShopItem::CalcExtraCurrencyRequiredToBuy() const {
    bool coins = priceType == VirtualCurrencyLimitedShopPriceType::COIN;
    return price - (coins ? CountDirectory::GetUICoinCount() : CountDirectory::GetUIJewelCount());
}
void VirtualCurrencyLimitedShopItem::UseCurrency() const {
    if (priceType == VirtualCurrencyLimitedShopPriceType::COIN)
        UserDataManager::UseCoin(price);
    else
        UserDataManager::UseJewel(price);
}
