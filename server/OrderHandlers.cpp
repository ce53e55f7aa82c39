// Customers' orders, the hearts and present boxes that they bring, and the inbox.

#include <cmath>

#include "Balance.h"
#include "Handlers.h"
#include "OrderBoard.h"
#include "Rewards.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/InboxPresent.h"
#include "core/MaxDirectory.h"
#include "core/ProdEventRules.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/InboxEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/SettingHolder.h"
#include "net/wire/EventApi.h"
#include "net/wire/OrderApi.h"

namespace {

void tell(const OrderData& order, OrderRes& answer) {
    answer.coin = order.coin;
    answer.id = order.id;
    answer.ingredients = order.ingredients;
    answer.jewel = order.jewel;
    answer.orderId = order.orderId;
    answer.unlockEndTime = order.unlockEndTime;
    answer.unlockStartTime = order.unlockStartTime;
    answer.xp = order.xp;
}

// ---- Present boxes: on the shelf by their index, the newest at 0, or on their way
void addBox() {
    List<Ref<PresentBox>> boxes = UserDataManager::GetPresentBoxes();
    // Finds the first gap, as only the boxes before it have to move. With boxes at 0, 1 and 3 the
    // gap is 2: 0 and 1 become 1 and 2, 3 stays, and 0 is free for the new box.
    int firstFree = 0;
    while (UserDataManager::FindPresentBoxByIndex(firstFree)) ++firstFree;
    for (const Ref<PresentBox>& box : boxes)
        if (box->index >= 0 && box->index < firstFree) ++box->index;
    Ref<PresentBox> box = make<PresentBox>();
    box->id = ++GameData::INSTANCE->presentBoxes->present_chase_id;
    // The kind of box was chosen beforehand and told to the player as nextBoxId, so it must be
    // read before CalcNextBoxId below chooses another.
    box->boxId = UserDataManager::GetNextPresentBoxId();
    if (Ref<Box> row = BoxHolder::INSTANCE->FindById(box->boxId)) {
        Box::Coins coins = row->CalcCoinMinMax(UserDataManager::GetLevel());
        box->coinMin = coins.min;
        box->coinMax = coins.max;
    }
    boxes.insert(0, box);
    UserDataManager::CalcNextBoxId(false, true);
}

// Orders bring no hearts while there is no room for another present box.
void addHeart() {
    // The order of the conditions matters: at the limit AddOrderHeart isn't called, so no heart is
    // added. When it returns true, the hearts have brought a box.
    if (UserDataManager::GetPresentCount() < MaxDirectory::MAX_PRESENTS && UserDataManager::AddOrderHeart())
        addBox();
}

Ref<PresentBox> boxAt(int index) {
    Ref<PresentBox> box = UserDataManager::FindPresentBoxByIndex(index);
    Rules::demand(bool(box), "there is no present box at place " + std::to_string(index));
    return box;
}

// ---- Orders
void deliver(const PlaceOrderReq& request, PlaceOrderRes& answer) {
    Ref<OrderData> order = OrderBoard::find(request.orderId);
    Rules::demand(Rules::isOver(order->unlockEndTime), "the order isn't open yet");
    addHeart();
    // Whatever is missing has to be bought before DeliverOrder uses up the ingredients.
    for (const Ref<OrderIngredient>& each : order->ingredients)
        Rules::buyMissingItems(each->itemId, each->amount);
    UserDataManager::DeliverOrder(*order, Rules::timeOf(request.deliveredAt));
    // Filled after DeliverOrder, so that the counts compared with the player's are those left
    // after the delivery.
    UpdatedStatus counts;
    for (const Ref<OrderIngredient>& each : order->ingredients) counts.UpdateItem(each->itemId);
    Balance::compare(request.updatedStatus, counts, "delivering an order");

    // The new order takes the same place and is open at once, so this must wait until the old one
    // is delivered and compared.
    tell(*OrderBoard::replace(request.orderId, CommonUtil::DeviceTime(), 0), answer);
    // Read after addHeart, which may have used up the box chosen before.
    answer.nextBoxId = UserDataManager::GetNextPresentBoxId();
}

void turnDown(const CancelOrderReq& request, OrderRes& answer) {
    // Called only for its check: an empty place is refused.
    OrderBoard::find(request.orderId);
    int wait = setting("order_cancel_interval");
    // The wait is in seconds and counts from the cancelling: with a setting of 600, the new order
    // opens 600,000 milliseconds after it.
    tell(*OrderBoard::replace(request.orderId, Rules::timeOf(request.canceledAt), wait), answer);
}

void openForJewels(const ShortenOrderWaitReq& request, OrderRes& answer) {
    Ref<OrderData> order = OrderBoard::find(request.orderId);
    // The price depends on the end of the wait, so it is taken before SetUnlocked opens the order.
    Rules::payJewels(Rules::jewelsFor(order->unlockEndTime, request.shortenedAt));
    order->SetUnlocked();
    Balance::compare(request.updatedStatus, {}, "opening an order for jewels");
    tell(*order, answer);
}

void openByVideo(const ShortenOrderWaitWithVideoReq& request, OrderRes& answer) {
    Ref<OrderData> order = OrderBoard::find(request.orderId);
    Rules::watchVideo(RewardVideoType::ORDER_SHORTEN, request.shortenedAt);
    order->SetUnlocked();
    tell(*order, answer);
}

void renewAllByVideo(const ProdEventReloadOrdersVideoReq& request, ProdEventReloadOrdersVideoRes& answer) {
    std::int64_t at = Rules::timeOf(request.reloadAt);
    Rules::watchVideo(RewardVideoType::PRODEVENT_RELOAD_ALL_ORDER, at,
                      ProdEventRules::CanShowReloadAllOrdersVideo);
    ProdEventRules::CountReloadAllOrdersVideo(at);
    // Every order is replaced, even one that was still waiting, and the new ones are open at once,
    // so the answer lists them all.
    OrderBoard::renew();
    answer.orders = List<Ref<OrderData>>{};
    for (const auto& [slot, order] : UserDataManager::GetOrderDataDict()) answer.orders.add(order);
}

// ---- Sending for boxes and opening them
void sendBox(const StartPresentDeliveryReq& request, StartPresentDeliveryRes& answer) {
    Rules::demand(!UserDataManager::IsThereDeliveryPresent(), "another present is on its way");
    Rules::demand(request.index >= 0, "the present is on its way already");
    Ref<PresentBox> box = boxAt(request.index);
    box->SetUnlockTimeFromStaticData();
    // The box leaves the shelf and the others keep their places, so a gap remains until addBox
    // fills it. From now on the box is found under DELIVERY_INDEX.
    box->index = PresentBox::DELIVERY_INDEX;
    answer.id = box->id;
    answer.unlockStartTime = box->unlockStartTime;
    answer.unlockEndTime = box->unlockEndTime;
}

void hurryBox(const ShortenPresentWaitReq& request, ApiResponse&) {
    Ref<PresentBox> box = boxAt(request.index);
    Rules::demand(box->HasDeliveryStarted(), "the present isn't on its way");
    // Must come before unlockEndTime is changed below, since the price is for the time that is
    // left.
    int price = Rules::jewelsFor(box->unlockEndTime, request.shortenedAt);
    std::int64_t at = Rules::timeOf(request.shortenedAt);
    Rules::payJewels(UserDataManager::CalcPresentDeliveryCost(price, at));
    // With the arrival set to this moment, openBox no longer has to refuse the box as not arrived.
    box->unlockEndTime = at;
    Balance::compare(request.updatedStatus, {}, "hurrying a present");
}

// A box that is still on the shelf can be opened, too: for the jewels that its whole delivery would cost.
void openBox(const OpenPresentReq& request, OpenPresentRes& answer) {
    Ref<PresentBox> box = boxAt(request.index);
    if (!box->HasDeliveryStarted()) {
        Ref<Box> row = BoxHolder::INSTANCE->FindById(box->boxId);
        // The table has hours and the cost goes by seconds: 2 hours are 7200 seconds. Without a
        // row the price is 0.
        int price = row ? CommonUtil::CalcUnlockTimeCost(row->hour * 3600) : 0;
        Rules::payJewels(UserDataManager::CalcPresentDeliveryCost(price, Rules::timeOf(request.openedAt)));
    } else
        Rules::demand(Rules::isOver(box->unlockEndTime), "the present hasn't arrived yet");
    // Compared before the box is opened, so the status covers the payment and not the contents.
    Balance::compare(request.updatedStatus, {}, "opening a present");
    answer.items = Rewards::openBox(box->boxId);
    UserDataManager::RemovePresentData(*box);
}

// ---- The inbox
void receive(const ReceiveInboxReq& request, ReceiveInboxRes& answer) {
    const List<Ref<Inbox>>& inbox = GameData::INSTANCE->inboxData->inboxes;
    Ref<UpdatedStatus> counts = UpdatedStatus::Create();
    List<Ref<Inbox>> boxes;
    for (const Ref<InboxId>& id : request.inboxIDs) {
        // Both id and type must match, so messages of different types may share an id.
        Ref<Inbox> message =
            inbox.find([&](const Ref<Inbox>& each) { return each->id == id->id && each->type == id->type; });
        Rules::demand(bool(message), "there is no message " + std::to_string(id->id) + " in the inbox");
        InboxPresent::Take(message, *counts);
        // Boxes are only gathered here. Their contents are drawn after the comparison, since the
        // player's counts can't include them yet.
        if (message->presentType == PresentType::PRESENT_BOX) boxes.add(message);
    }
    Balance::compare(request.updatedStatus, *counts, "taking presents out of the inbox");
    answer.boxList = make<InboxBoxList>();
    answer.boxList->boxList = {};
    // Each copy is opened for itself: a message with presentCount 3 gives three entries, each from
    // its own call of Rewards::openBox.
    for (const Ref<Inbox>& message : boxes)
        for (int i = 0; i < message->presentCount; ++i)
            answer.boxList->boxList.add(
                make<InboxBox>(message->presentCode, Rewards::openBox(message->presentCode)));
}

}  // namespace

void addOrderHandlers(Handlers& handlers) {
    handlers.on(Api::GetOrderList, [](const GetOrderListReq&, GetOrderListRes& answer) {
        // Places that are empty or whose order can't be met get a new order first, for example
        // after a new level has brought another place.
        OrderBoard::fill();
        answer.orders = UserDataManager::GetOrderDataDict();
        answer.nextBoxId = UserDataManager::GetNextPresentBoxId();
    });
    handlers.on(Api::PlaceOrder, deliver);
    handlers.on(Api::CancelOrder, turnDown);
    handlers.on(Api::ShortenOrderWait, openForJewels);
    handlers.on(Api::ShortenOrderWaitWithVideo, openByVideo);
    handlers.on(Api::ProdEventReloadOrdersVideo, renewAllByVideo);

    handlers.on(Api::GetPresentList, [](const GetPresentListReq&, GetPresentListRes& answer) {
        answer.presentBoxes = UserDataManager::GetPresentBoxes();
        answer.presentCount = GameData::INSTANCE->presentBoxes->num_received;
    });
    handlers.on(Api::StartPresentDelivery, sendBox);
    handlers.on(Api::ShortenPresentWait, hurryBox);
    handlers.on(Api::OpenPresent, openBox);
    handlers.on(Api::GetHeartData, [](const GetHeartDataReq&, GetHeartDataRes& answer) {
        answer.orderHearts = UserDataManager::GetHeartCount();
    });

    handlers.on(Api::GetInboxList, [](const GetInboxListReq& request, GetInboxListRes& answer) {
        const List<Ref<Inbox>>& all = GameData::INSTANCE->inboxData->inboxes;
        answer.inboxData = make<InboxEntity>();
        // A negative offset counts as 0. With offset 20 and count 10 this gives the messages 20 to
        // 29, fewer if the inbox ends before, and none if the offset is past its end.
        for (int i = std::max(request.offset, 0);
             i < all.size() && answer.inboxData->inboxes.size() < request.count; ++i)
            answer.inboxData->inboxes.add(all[i]);
    });
    handlers.on(Api::ReceiveInbox, receive);
    handlers.on(Api::GetInboxHistoryList, [](const GetInboxHistoryListReq&, GetInboxHistoryListRes& answer) {
        answer.inboxHistoryData = GameData::INSTANCE->inboxHistoryData;
    });
}
