// The events of the week: picnics, and customers who pay more.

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

Picnic& runningPicnic(int id) {
    Ref<Picnic> picnic = GameData::INSTANCE->picnicData->picnic;
    Rules::demand(WeeklyEvents::isPicnicOn() && picnic->id == id, "this picnic is over");
    return *picnic;
}

PicnicOrder& openOrder(const Picnic& picnic, int chara) {
    Ref<PicnicOrder> order = picnic.orders.find(
        [chara](const Ref<PicnicOrder>& each) { return each->charaId == chara && !each->isDelivered; });
    Rules::demand(bool(order), "character " + std::to_string(chara) + " waits for nothing");
    return *order;
}

List<Ref<PicnicBox>> openBoxes(const List<PicnicGain>& gains) {
    List<Ref<PicnicBox>> boxes;
    for (const PicnicGain& gain : gains)
        for (int i = 0; gain.reward->presentType == PresentType::PRESENT_BOX && i < gain.count; ++i)
            boxes.add(make<PicnicBox>(gain.reward->presentCode, Rewards::openBox(gain.reward->presentCode)));
    return boxes;
}

void deliver(const PicnicEventDeliverReq& request, PicnicEventDeliverRes& answer) {
    Picnic& picnic = runningPicnic(request.picnicId);
    PicnicOrder& order = openOrder(picnic, request.charaId);
    int item = order.itemId;
    Rules::payItems(item, order.itemAmount);
    UserDataManager::AddExp(order.xp);
    order.isDelivered = true;
    UpdatedStatus counts;
    bool isRoundOver = UserDataManager::IsPicnicRoundOver();
    List<PicnicGain> gains = isRoundOver ? UserDataManager::FinishPicnicRound(counts) : List<PicnicGain>{};
    counts.UpdateItem(item);
    Balance::compare(request.updatedStatus, counts, "a delivery to the picnic");
    answer.boxes = openBoxes(gains);
    if (isRoundOver) WeeklyEvents::dealRound(picnic);
}

void exchange(const PicnicEventReloadItemReq& request, PicnicEventReloadItemRes& answer) {
    Picnic& picnic = runningPicnic(request.picnicId);
    PicnicOrder& order = openOrder(picnic, request.charaId);
    Rules::demand(UserDataManager::IsRemainingPicnicItemReloadCount(), "there were enough other wishes");
    Rules::watchVideo(RewardVideoType::PICNIC_ITEM_RELOAD, CommonUtil::DeviceTime());
    ++picnic.status->reloadCount;
    WeeklyEvents::dealOther(order, picnic);
    answer.picnicOrder = make<PicnicOrder>(order);
}

}  // namespace

void addEventHandlers(Handlers& handlers, ServerContext& server) {
    handlers.on(Api::GetPicnicEvent, [&server](const GetPicnicEventReq&, GetPicnicEventRes& answer) {
        WeeklyEvents::refresh();
        WeeklyEvents::preparePicnic(server.friends, server.playerId);
        answer.picnicData = GameData::INSTANCE->picnicData;
    });
    handlers.on(Api::PicnicEventDeliver, deliver);
    handlers.on(Api::PicnicEventReloadItem, exchange);
    handlers.on(Api::GetBonusEvent, [](const GetBonusEventReq&, GetBonusEventRes& answer) {
        WeeklyEvents::refresh();
        answer.bonusData = GameData::INSTANCE->bonusData;
    });
}
