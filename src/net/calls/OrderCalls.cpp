// Customer orders, the present boxes that they earn, and the inbox.

#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "core/records/HeartEntity.h"
#include "core/records/InboxEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "net/calls/Calls.h"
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

// Removes orders that the player has just delivered or refused: the server may have made its list before it
// heard of that.
void cullInvalidOrders() {
    Map<int, Ref<OrderData>> orders = own().orderList->orders;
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
    own().presentBoxes->presentBoxes = boxes;
    own().presentBoxes->num_received = answer.presentCount;
}

// The server made its list before it heard of presents that the player has taken meanwhile.
void leaveOutTaken(List<Ref<Inbox>>& inbox, std::int64_t since) {
    for (const Ref<Inbox>& taken : own().inboxHistoryData->histories)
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

void addTo(const Ref<InboxEntity>& inbox, const List<Ref<Inbox>>& more) {
    // New messages at the top shift the others, so the next page may repeat some that are here already.
    for (const Ref<Inbox>& message : more)
        if (!inbox->inboxes.find([&](const Ref<Inbox>& here) { return here->IsSameTypeAndId(*message); }))
            inbox->inboxes.add(message);
}

}  // namespace

ServerReply NetworkManager::GetOrderList() {
    return Ask(Api::GetOrderList, {}, [](auto& answer) {
        own().orderList->orders = answer.orders;
        own().orderList->nextBoxId = answer.nextBoxId;
        cullInvalidOrders();
    });
}
ServerReply NetworkManager::PlaceOrder(const PlaceOrderReq& request, bool consumedJewel) {
    if (dummyNetwork) return ServerReply::Done();
    ServerReply delivered = Ask(Api::PlaceOrder, request, [consumedJewel](auto& answer) {
        own().orderList->nextBoxId = answer.nextBoxId;
        own().sessionData->placeOrderResponseOrder = orderIn(answer);
        if (consumedJewel) service<Attribution>().SendCompensateItemEvent();
    });
    return ServerReply::Both(delivered, GetPresentList());
}
ServerReply NetworkManager::CancelOrder(const CancelOrderReq& request) {
    return Ask(Api::CancelOrder, request,
               [id = request.orderId](auto& answer) { own().orderList->orders.set(id, orderIn(answer)); });
}
ServerReply NetworkManager::ShortenOrderWait(const ShortenOrderWaitReq& request) {
    return Ask(Api::ShortenOrderWait, request);
}
ServerReply NetworkManager::ShortenOrderWaitWithVideo(const ShortenOrderWaitWithVideoReq& request) {
    UserDataManager::AddToRewardVideoCount(RewardVideoType::ORDER_SHORTEN, request.shortenedAt);
    return Ask(Api::ShortenOrderWaitWithVideo, request);
}

ServerReply NetworkManager::GetPresentList() {
    return Ask(Api::GetPresentList, {}, [](auto& answer) { takeOver(answer); });
}
ServerReply NetworkManager::StartPresentDelivery(const StartPresentDeliveryReq& request) {
    if (dummyNetwork) {
        startTutorialDelivery();
        return ServerReply::Done();
    }
    return Ask(Api::StartPresentDelivery, request, [](auto& answer) {
        Ref<PresentBox> box = UserDataManager::FindPresentBoxById(answer.id);
        if (!box) return;
        box->unlockEndTime = answer.unlockEndTime;
        box->unlockStartTime = answer.unlockStartTime;
    });
}
ServerReply NetworkManager::ShortenPresentWait(const ShortenPresentWaitReq& request) {
    return Ask(Api::ShortenPresentWait, request,
               [](auto&) { service<Attribution>().SendShortenPresentBoxEvent(); });
}
ServerReply NetworkManager::OpenPresent(const Ref<PresentBox>& presentToOpen, const OpenPresentReq& request,
                                        bool consumedJewel) {
    return Ask(Api::OpenPresent, request, [presentToOpen, consumedJewel](auto& answer) {
        presentToOpen->items = answer.items;
        if (consumedJewel) service<Attribution>().SendShortenPresentBoxEvent();
    });
}
ServerReply NetworkManager::GetHeartData() {
    return Ask(Api::GetHeartData, {},
               [](auto& answer) { own().heartData->orderHearts = answer.orderHearts; });
}

ServerReply NetworkManager::GetInboxList(int offset, bool readsMore, bool isRefresh) {
    GetInboxListReq request;
    request.offset = offset;
    if (Now::SavedUserId()) request.userId = Now::SavedUserId();
    std::int64_t since = CommonUtil::DeviceTime();
    return Ask(Api::GetInboxList, request, [readsMore, isRefresh, since](auto& answer) {
        if (!answer.inboxData) return;
        int count = answer.inboxData->inboxes.size();
        leaveOutTaken(answer.inboxData->inboxes, since);
        if (readsMore)
            addTo(own().inboxData, answer.inboxData->inboxes);
        else if (isRefresh)
            own().inboxData = answer.inboxData;
        own().inboxData->responsItemsCount = count;
    });
}
ServerReply NetworkManager::GetInboxHistoryList() {
    GetInboxHistoryListReq request;
    if (Now::SavedUserId()) request.userID = Now::SavedUserId();
    return Ask(Api::GetInboxHistoryList, request,
               [](auto& answer) { own().inboxHistoryData = answer.inboxHistoryData; });
}
ServerReply NetworkManager::ReceiveInbox(const ReceiveInboxReq& request) {
    return Ask(Api::ReceiveInbox, request, [this](auto& answer) {
        if (!answer.boxList || !answer.boxList->boxList) return;
        service<BoxOpening>().OpenInboxBoxes(
            answer.boxList->boxList,
            {this, [] { EventList::Raise(&EventList::OnInboxPresentsOpenFinished); }});
        EventList::Raise(&EventList::QuestEvent, int(QuestType::PRESENT_OPEN), 0,
                         answer.boxList->boxList.size());
    });
}
