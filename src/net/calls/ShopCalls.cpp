// What the shops offer. Buying is the shops' own business.

#include "core/EventList.h"
#include "core/GameData.h"
#include "core/records/AccountEntities.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/SessionData.h"
#include "core/records/WelcomePackageData.h"
#include "core/services/DeviceInfo.h"
#include "net/NetworkManager.h"
#include "net/wire/PurchaseApi.h"
#include "net/wire/ShopApi.h"

void NetworkManager::GetPayShopEnabled(const NetworkCallback& callback) {
    GetPayShopEnabledReq request;
    request.platform = int(service<DeviceInfo>().OS());
    Post(Api::GetPayShopEnabled, request, callback, {this, [](Ref<GetPayShopEnabledRes> answer) {
                                                         GameData::INSTANCE->iapActivationData->enable =
                                                             answer->enable;
                                                     }});
}

void NetworkManager::GetDailyShopList(int id, const NetworkCallback& callback) {
    GetDailyShopListReq request;
    request.id = id;
    Post(Api::GetDailyShopList, request, callback, {this, [](Ref<GetDailyShopListRes> answer) {
                                                        DailyShopEntity& shop =
                                                            *GameData::INSTANCE->dailyShopList;
                                                        shop.latestId = answer->latestId;
                                                        if (answer->dailyShopItems)
                                                            shop.dailyShopItems = answer->dailyShopItems;
                                                        shop.shopSeen = answer->shopSeen;
                                                        EventList::Raise(&EventList::OnRefreshShopArea);
                                                    }});
}

void NetworkManager::QueueWelcomePackPopupsToShow(const Ref<WelcomePackageData>& packages) {
    if (!packages || !packages->statusList) return;
    List<int> toShow = GameData::INSTANCE->sessionData->welcomePackFirstPopupsToShow;
    for (const Ref<WelcomePackageStatus>& package : packages->statusList)
        if (!package->firstPopup && !toShow.has(package->packageId)) toShow.add(package->packageId);
}
