// Picnics, and days on which orders pay more.

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/BonusData.h"
#include "core/records/PicnicEntity.h"
#include "net/NetworkManager.h"
#include "net/wire/EventApi.h"

void NetworkManager::GetPicnicEvent(const GetPicnicEventReq& request, const NetworkCallback& callback) {
    Post(Api::GetPicnicEvent, request, callback,
         {this, [](Ref<GetPicnicEventRes> answer) { GameData::INSTANCE->picnicData = answer->picnicData; }});
}

Reply<PicnicEventDeliverRes> NetworkManager::PicnicEventDeliver(const PicnicEventDeliverReq& request) {
    return Ask(Api::PicnicEventDeliver, request);
}

void NetworkManager::PicnicEventItemReload(int charaId, const NetworkCallback& callback) {
    List<Ref<PicnicOrder>> orders = UserDataManager::GetPicnicOrders();
    Ref<PicnicOrder> target;
    if (orders)
        target = orders.find([&](const Ref<PicnicOrder>& order) { return order->charaId == charaId; });
    PicnicEventReloadItemReq request;
    request.charaId = charaId;
    Post(Api::PicnicEventReloadItem, request, callback,
         {this, [target](Ref<PicnicEventReloadItemRes> answer) {
              if (target && answer->picnicOrder) {
                  target->itemAmount = answer->picnicOrder->itemAmount;
                  target->itemId = answer->picnicOrder->itemId;
                  target->xp = answer->picnicOrder->xp;
              }
              Ref<Picnic> picnic = UserDataManager::GetCurrentPicnicData();
              if (picnic && picnic->status) ++picnic->status->reloadCount;
          }});
}

void NetworkManager::GetBonusEventData(const GetBonusEventReq& request, const NetworkCallback& callback) {
    Post(Api::GetBonusEvent, request, callback,
         {this, [](Ref<GetBonusEventRes> answer) { GameData::INSTANCE->bonusData = answer->bonusData; }});
}
