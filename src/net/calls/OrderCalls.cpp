// Customer orders, the present boxes that they earn, and the inbox.

#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/HeartEntity.h"
#include "core/records/InboxEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "net/NetworkManager.h"
#include "net/offline/DummyNetworkManager.h"
#include "net/services/Attribution.h"
#include "net/services/BoxOpening.h"
#include "net/services/OrderPage.h"
#include "net/wire/OrderApi.h"

namespace {

Ref<OrderData> orderIn(const OrderRes& answer) {
    Ref<OrderData> order = make<OrderData>();
    order->coin = answer.coin;
    order->id = answer.id;
    order->ingredients = answer.ingredients;
    order->jewel = answer.jewel;
    order->orderId = answer.orderId;
    order->unlockEndTime = answer.unlockEndTime;
    order->unlockStartTime = answer.unlockStartTime;
    order->xp = answer.xp;
    return order;
}

// Orders that the order page is still delivering come back from a server that doesn't know it yet.
void cullInvalidOrders() {
    Map<int, Ref<OrderData>> orders = GameData::INSTANCE->orderList->orders;
    List<int> invalid;
    for (auto [slot, order] : orders)
        if (service<OrderPage>().CheckOrderInvalid(slot)) invalid.add(slot);
    for (int slot : invalid) orders.remove(slot);
}

// A delivery that has just begun here survives a list that was made before it.
void takeOver(const GetPresentListRes& answer) {
    List<Ref<PresentBox>> boxes = answer.presentBoxes;
    if (Ref<PresentBox> delivered = UserDataManager::FindPresentBeingDelivered()) {
        Ref<PresentBox> same =
            boxes.find([&](const Ref<PresentBox>& box) { return box->id == delivered->id; });
        if (same && !same->IsDeliveringNow()) {
            boxes.remove(same);
            boxes.add(delivered);
        }
    }
    for (const Ref<PresentBox>& box : boxes) box->items = nullptr;  // a secret until it is opened
    GameData::INSTANCE->presentBoxes->presentBoxes = boxes;
    GameData::INSTANCE->presentBoxes->num_received = answer.presentCount;
}

// The server made its list before it heard of presents that the player has taken meanwhile.
void leaveOutTaken(List<Ref<Inbox>>& inbox, std::int64_t since) {
    for (const Ref<Inbox>& taken : GameData::INSTANCE->inboxHistoryData->histories)
        if (taken->receivedAt >= since)
            inbox.remove(
                inbox.find([&](const Ref<Inbox>& message) { return message->IsSameTypeAndId(*taken); }));
}

void startTutorialDelivery() {
    Ref<PresentBox> box = UserDataManager::FindPresentBoxByIndex(PresentBox::DELIVERY_INDEX);
    if (!box) return;
    box->unlockStartTime = CommonUtil::DeviceTime();
    box->unlockEndTime = box->unlockStartTime + UserDataManager::TutorialDeliverySeconds() * 1000;
}

}  // namespace

void NetworkManager::GetOrderList(const NetworkCallback& callback) {
    Post(Api::GetOrderList, {}, callback, {this, [](Ref<GetOrderListRes> answer) {
                                               GameData::INSTANCE->orderList->orders = answer->orders;
                                               GameData::INSTANCE->orderList->nextBoxId = answer->nextBoxId;
                                               cullInvalidOrders();
                                           }});
}

void NetworkManager::PlaceOrder(const PlaceOrderReq& request, const NetworkCallback& callback,
                                bool consumedJewel) {
    if (dummyNetwork) return callback.onSuccess();
    NetworkCallback both = callback.ForRequests(2);
    Post(Api::PlaceOrder, request, both, {this, [consumedJewel](Ref<PlaceOrderRes> answer) {
                                              GameData::INSTANCE->orderList->nextBoxId = answer->nextBoxId;
                                              GameData::INSTANCE->sessionData->placeOrderResponseOrder =
                                                  orderIn(*answer);
                                              if (consumedJewel)
                                                  service<Attribution>().SendCompensateItemEvent();
                                          }});
    GetPresentList(both);
}
void NetworkManager::CancelOrder(const CancelOrderReq& request, const NetworkCallback& callback) {
    Post(Api::CancelOrder, request, callback, {this, [slot = request.orderId](Ref<OrderRes> answer) {
                                                   GameData::INSTANCE->orderList->orders.set(
                                                       slot, orderIn(*answer));
                                               }});
}
void NetworkManager::ShortenOrderWait(const ShortenOrderWaitReq& request, const NetworkCallback& callback) {
    Post(Api::ShortenOrderWait, request, callback);
}
void NetworkManager::ShortenOrderWaitWithVideo(const ShortenOrderWaitWithVideoReq& request,
                                               const NetworkCallback& callback) {
    UserDataManager::AddToRewardVideoCount(RewardVideoType::ORDER_SHORTEN, request.shortenedAt);
    Post(Api::ShortenOrderWaitWithVideo, request, callback);
}

void NetworkManager::GetPresentList(const NetworkCallback& callback) {
    Post(Api::GetPresentList, {}, callback, {this, [](Ref<GetPresentListRes> answer) { takeOver(*answer); }});
}
void NetworkManager::StartPresentDelivery(const StartPresentDeliveryReq& request,
                                          const NetworkCallback& callback) {
    if (dummyNetwork) {
        startTutorialDelivery();
        return callback.onSuccess();
    }
    Post(Api::StartPresentDelivery, request, callback,
         {this, [](Ref<StartPresentDeliveryRes> answer) {
              Ref<PresentBox> box = UserDataManager::FindPresentBoxById(answer->id);
              if (!box) return;
              box->unlockEndTime = answer->unlockEndTime;
              box->unlockStartTime = answer->unlockStartTime;
          }});
}
void NetworkManager::ShortenPresentWait(const ShortenPresentWaitReq& request,
                                        const NetworkCallback& callback) {
    Post(Api::ShortenPresentWait, request, callback,
         {this, [](Ref<ApiResponse>) { service<Attribution>().SendShortenPresentBoxEvent(); }});
}
void NetworkManager::OpenPresent(const Ref<PresentBox>& presentToOpen, const OpenPresentReq& request,
                                 const NetworkCallback& callback, bool consumedJewel) {
    if (dummyNetwork) return callback.onSuccess();
    Post(Api::OpenPresent, request, callback,
         {this, [presentToOpen, consumedJewel](Ref<OpenPresentRes> answer) {
              presentToOpen->items = answer->items;
              if (consumedJewel) service<Attribution>().SendShortenPresentBoxEvent();
          }});
}
void NetworkManager::GetHeartData(const NetworkCallback& callback) {
    Post(Api::GetHeartData, {}, callback, {this, [](Ref<GetHeartDataRes> answer) {
                                               GameData::INSTANCE->heartData->orderHearts =
                                                   answer->orderHearts;
                                           }});
}

void NetworkManager::GetInboxList(const NetworkCallback& callback, int offset, bool readsMore,
                                  bool isRefresh) {
    GetInboxListReq request;
    request.offset = offset;
    if (Now::SavedUserId()) request.userId = Now::SavedUserId();
    Post(Api::GetInboxList, request, callback,
         {this, [readsMore, isRefresh, since = CommonUtil::DeviceTime()](Ref<GetInboxListRes> answer) {
              if (!answer->inboxData) return;
              Ref<InboxEntity>& own = GameData::INSTANCE->inboxData;
              int count = answer->inboxData->inboxes.size();
              leaveOutTaken(answer->inboxData->inboxes, since);
              if (readsMore) {
                  // What has come in front since then has pushed back some that are here already.
                  for (const Ref<Inbox>& message : answer->inboxData->inboxes)
                      if (!own->inboxes.find(
                              [&](const Ref<Inbox>& here) { return here->IsSameTypeAndId(*message); }))
                          own->inboxes.add(message);
              } else if (isRefresh)
                  own = answer->inboxData;
              own->responsItemsCount = count;
          }});
}
void NetworkManager::GetInboxHistoryList(const NetworkCallback& callback) {
    GetInboxHistoryListReq request;
    if (Now::SavedUserId()) request.userID = Now::SavedUserId();
    Post(Api::GetInboxHistoryList, request, callback, {this, [](Ref<GetInboxHistoryListRes> answer) {
                                                           GameData::INSTANCE->inboxHistoryData =
                                                               answer->inboxHistoryData;
                                                       }});
}
void NetworkManager::ReceiveInbox(const ReceiveInboxReq& request, const NetworkCallback& callback) {
    Post(Api::ReceiveInbox, request, callback,
         {this, [this](Ref<ReceiveInboxRes> answer) {
              if (!answer->boxList || !answer->boxList->boxList) return;
              service<BoxOpening>().OpenInboxBoxes(
                  answer->boxList->boxList,
                  {this, [] { EventList::Raise(&EventList::OnInboxPresentsOpenFinished); }});
              EventList::Raise(&EventList::QuestEvent, int(QuestType::PRESENT_OPEN), 0,
                               answer->boxList->boxList.size());
          }});
}
