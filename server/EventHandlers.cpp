// What is on this week: picnics, and customers who pay more.

#include "Balance.h"
#include "Handlers.h"
#include "Rewards.h"
#include "Rules.h"
#include "WeeklyEvents.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/RewardVideosEntity.h"
#include "net/wire/EventApi.h"

namespace {

Picnic& runningPicnic() {
    Ref<Picnic> picnic = GameData::INSTANCE->picnicData->picnic;
    Rules::demand(picnic && !Rules::isOver(picnic->endTime + WeeklyEvents::LATE_DELIVERIES),
                  "there is no picnic now");
    return *picnic;
}

PicnicOrder& openOrder(const Picnic& picnic, int chara) {
    Ref<PicnicOrder> order = picnic.orders.find(
        [chara](const Ref<PicnicOrder>& each) { return each->charaId == chara && !each->isDelivered; });
    Rules::demand(bool(order), "character " + std::to_string(chara) + " waits for nothing");
    return *order;
}

// What the player can't hold of it is lost, as the game shows.
void giveReward(const PicnicReward& reward, UpdatedStatus& counts, List<Ref<PicnicBox>>& boxes) {
    int amount = reward.presentCount;
    while (amount > 0 &&
           UserDataManager::WillExceedUpperLimitIfReceive(reward.presentType, reward.presentCode, amount))
        --amount;
    if (reward.presentType != PresentType::PRESENT_BOX) {
        if (amount)
            UserDataManager::AddPresentItem(reward.presentType, reward.presentCode, amount, counts, true);
        return;
    }
    if (!boxes) boxes = List<Ref<PicnicBox>>{};
    for (int i = 0; i < amount; ++i) {
        Ref<PicnicBox> box = boxes.add(make<PicnicBox>());
        box->boxId = reward.presentCode;
        box->boxItems = Rewards::openBox(reward.presentCode);
    }
}

// Everybody is served: points, what they bring, and new wishes.
void finishRound(Picnic& picnic, UpdatedStatus& counts, List<Ref<PicnicBox>>& boxes) {
    if (UserDataManager::PicnicAddPoint(UserDataManager::GetNextPicnicPoint()))
        for (const Ref<PicnicReward>& reward :
             UserDataManager::GetPicnicRewards(UserDataManager::GetPicnicTotalPoint()))
            giveReward(*reward, counts, boxes);
    UserDataManager::PicnicResetReloadCount();
    WeeklyEvents::dealRound(picnic);
}

void deliver(const PicnicEventDeliverReq& request, PicnicEventDeliverRes& answer) {
    Picnic& picnic = runningPicnic();
    PicnicOrder& order = openOrder(picnic, request.charaId);
    int item = order.itemId;
    Rules::payItems(item, order.itemAmount);
    UserDataManager::AddExp(order.xp);
    order.isDelivered = true;
    UpdatedStatus counts;
    if (!picnic.orders.find([](const Ref<PicnicOrder>& each) { return !each->isDelivered; }))
        finishRound(picnic, counts, answer.boxes);
    counts.UpdateItem(item);
    if (!answer.boxes) Balance::compare(request.updatedStatus, counts, "a delivery to the picnic");
}

void exchange(const PicnicEventReloadItemReq& request, PicnicEventReloadItemRes& answer) {
    Picnic& picnic = runningPicnic();
    PicnicOrder& order = openOrder(picnic, request.charaId);
    Rules::demand(UserDataManager::IsRemainingPicnicItemReloadCount(), "there were enough other wishes");
    Rules::watchVideo(RewardVideoType::PICNIC_ITEM_RELOAD, CommonUtil::DeviceTime());
    ++picnic.status->reloadCount;
    WeeklyEvents::dealOther(order, picnic);
    answer.picnicOrder = make<PicnicOrder>(order);
}

}  // namespace

void addEventHandlers(Handlers& handlers, Game& game) {
    handlers.on(Api::GetPicnicEvent, [&game](const GetPicnicEventReq&, GetPicnicEventRes& answer) {
        WeeklyEvents::refresh();
        WeeklyEvents::countPicnicBonus(game.friends, game.playerId);
        answer.picnicData = GameData::INSTANCE->picnicData;
    });
    handlers.on(Api::PicnicEventDeliver, deliver);
    handlers.on(Api::PicnicEventReloadItem, exchange);
    handlers.on(Api::GetBonusEvent, [](const GetBonusEventReq&, GetBonusEventRes& answer) {
        WeeklyEvents::refresh();
        answer.bonusData = GameData::INSTANCE->bonusData;
    });
}
