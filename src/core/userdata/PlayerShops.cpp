#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/SessionData.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"
#include "core/records/WelcomePackageData.h"
#include "core/services/JewelIcons.h"
#include "core/tables/JewelHolder.h"
#include "core/userdata/Amount.h"
#include "engine/base/Log.h"

// ---- What the player has looked at

bool PlayerShops::GetDailyShopSeen() { return GameData::INSTANCE->dailyShopList->shopSeen; }
void PlayerShops::SetDailyShopSeen() { GameData::INSTANCE->dailyShopList->shopSeen = true; }
bool PlayerShops::GetLimitedShopSeen() { return GameData::INSTANCE->limitedShopData->shopSeen; }
void PlayerShops::SetLimitedShopSeen() { GameData::INSTANCE->limitedShopData->shopSeen = true; }
bool PlayerShops::GetVirtualCurrencyLimitedShopSeen() {
    return GameData::INSTANCE->virtualCurrencyLimitedShopData->shopSeen;
}
void PlayerShops::SetVirtualCurrencyLimitedShopSeen() {
    GameData::INSTANCE->virtualCurrencyLimitedShopData->shopSeen = true;
}

static List<Ref<WelcomePackageStatus>> welcomePacks() {
    const Ref<WelcomePackageData>& data = GameData::INSTANCE->welcomePackageData;
    return data && data->statusList ? data->statusList : List<Ref<WelcomePackageStatus>>();
}
bool PlayerShops::GetWelcomePackSeen() {
    return !welcomePacks().find([](const Ref<WelcomePackageStatus>& pack) { return !pack->isChecked; });
}
void PlayerShops::SetWelcomePacksSeen() {
    for (const Ref<WelcomePackageStatus>& pack : welcomePacks()) pack->isChecked = true;
}

// ---- What is on offer

List<Ref<LimitedShopList>> PlayerShops::GetLimitedShopLists() {
    return GameData::INSTANCE->limitedShopData->limitedShopList;
}
template <class Test>
static Ref<LimitedShopItemGroup> findGroup(Test test) {
    List<Ref<LimitedShopList>> shops = UserDataManager::GetLimitedShopLists();
    if (!shops) return nullptr;
    for (const Ref<LimitedShopList>& shop : shops)
        if (shop->limitedShopItemGroups)
            if (Ref<LimitedShopItemGroup> group = shop->limitedShopItemGroups.find(test)) return group;
    return nullptr;
}
Ref<LimitedShopItemGroup> PlayerShops::FindLimitedShopGroup(const std::string& productId) {
    return findGroup([&](const Ref<LimitedShopItemGroup>& group) { return group->productId == productId; });
}
Ref<LimitedShopItemGroup> PlayerShops::FindLimitedShopGroup(int shopGroupId) {
    return findGroup([&](const Ref<LimitedShopItemGroup>& group) { return group->id == shopGroupId; });
}
Ref<VirtualCurrencyLimitedShopItem> PlayerShops::FindVirtualCurrencyShopItem(int itemId) {
    const List<Ref<VirtualCurrencyLimitedShop>>& shops =
        GameData::INSTANCE->virtualCurrencyLimitedShopData->limitedShopList;
    if (!shops) return nullptr;
    for (const Ref<VirtualCurrencyLimitedShop>& shop : shops) {
        if (!shop->limitedShopItems) continue;
        for (const Ref<VirtualCurrencyLimitedShopItem>& item : shop->limitedShopItems)
            if (item->id == itemId) return item;
    }
    return nullptr;
}

Ref<WelcomePackageStatus> PlayerShops::FindWelcomePackageStatus(int packageId) {
    return welcomePacks().find(
        [&](const Ref<WelcomePackageStatus>& pack) { return pack->packageId == packageId; });
}
void PlayerShops::SetWelcomePackageStatusPurchased(int packageId) {
    if (Ref<WelcomePackageStatus> pack = FindWelcomePackageStatus(packageId))
        pack->purchased = true;
    else
        logWarning("WelcomePackageStatus, id:" + std::to_string(packageId) + " not found!");
}

// ---- Real money

std::string PlayerShops::GetIapProductCostText(const std::string& productId) {
    Ref<StoreProduct> product = GameData::INSTANCE->sessionData->productDict.get(productId);
    return product ? product->localizedPriceString : "";
}
bool PlayerShops::GetPayShopEnabled() { return GameData::INSTANCE->iapActivationData->enable; }
void PlayerShops::AddJewel(const Jewel& pack) {
    UserDataManager::AddPayJewel(pack.jewel);
    if (pack.ex_jewel > 0) UserDataManager::AddFreeJewel(pack.ex_jewel);
    service<JewelIcons>().ThrowJewelIcon(pack.id, toAmount(std::int64_t(pack.jewel) + pack.ex_jewel));
}
