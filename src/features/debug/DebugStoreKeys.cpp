#include "features/debug/DebugStoreKeys.h"

#include "core/tables/WelcomePackageHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "features/purchase/IapShopModule.h"
#include "features/purchase/LocalStore.h"

COMPONENT(DebugStoreKeys, Component)
HANDLERS(DebugStoreKeys, NextDelivery, BuyWelcomePack)

void DebugStoreKeys::NextDelivery() {
    constexpr const char* NAMES
    [] = {"at once", "twice", "before it is paid, until the next start", "with the next start"};
    auto& store = static_cast<LocalStore&>(service<PlatformStore>());
    int next = (int(store.delivery) + 1) % int(std::size(NAMES));
    store.delivery = LocalStore::Delivery(next);
    logInfo(std::string("The next purchase arrives ") + NAMES[next]);
}

void DebugStoreKeys::BuyWelcomePack() {
    std::string product = WelcomePackageHolder::INSTANCE->FindUniqueProductIds()[0];
    if (IapShopModule::CheckCanBuy(product)) IapShopModule::BuyProduct(product);
}
