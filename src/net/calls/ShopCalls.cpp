// What the shops offer. The calls for buying are in ShopModule and in the features of the shops.

#include "core/EventList.h"
#include "core/records/AccountEntities.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/SessionData.h"
#include "core/records/WelcomePackageData.h"
#include "core/services/DeviceInfo.h"
#include "net/calls/Calls.h"
#include "net/wire/PurchaseApi.h"
#include "net/wire/ShopApi.h"

// Offers that were bought while the list was on its way stay bought.
static void takeOver(const GetDailyShopListRes& answer) {
    DailyShopEntity& shop = *own().dailyShopList;
    if (answer.dailyShopItems) {
        for (const Ref<DailyShopItem>& offer : answer.dailyShopItems) {
            Ref<DailyShopItem> before = shop.dailyShopItems.find(
                [&](const Ref<DailyShopItem>& each) { return each->id == offer->id; });
            if (before && shop.latestId == answer.latestId && !offer->purchasedAt)
                offer->purchasedAt = before->purchasedAt;
        }
        shop.dailyShopItems = answer.dailyShopItems;
    }
    shop.latestId = answer.latestId;
    shop.shopSeen = answer.shopSeen;
    EventList::Raise(&EventList::OnRefreshShopArea);
}

ServerReply NetworkManager::GetPayShopEnabled() {
    GetPayShopEnabledReq request;
    request.platform = int(service<DeviceInfo>().OS());
    return Ask(Api::GetPayShopEnabled, request,
               [](auto& answer) { own().iapActivationData->enable = answer.enable; });
}
ServerReply NetworkManager::GetDailyShopList(int id) {
    GetDailyShopListReq request;
    request.id = id;
    return Ask(Api::GetDailyShopList, request, takeOver);
}

void NetworkManager::QueueWelcomePackPopupsToShow(const Ref<WelcomePackageData>& packages) {
    if (!packages || !packages->statusList) return;
    List<int> toShow = own().sessionData->welcomePackFirstPopupsToShow;
    for (const Ref<WelcomePackageStatus>& package : packages->statusList)
        if (!package->firstPopup && !toShow.has(package->packageId)) toShow.add(package->packageId);
}
