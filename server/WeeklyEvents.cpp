#include "WeeklyEvents.h"

#include <algorithm>

#include "Friends.h"
#include "OrderBoard.h"
#include "Rewards.h"
#include "Rules.h"
#include "ServerTable.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/BonusData.h"
#include "core/records/OrderEntity.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"
#include "net/wire/ApiConstants.h"

struct PicnicRow {
    int id = 0;
    int picnic_event_type_id = 0;
};
struct PicnicRewardRow {
    int picnic_event_id = 0;  // the picnic that has this reward; 0: all
    int point = 0;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int present_count = 0;
};
struct BonusRow {
    int type = 0;
    int increase = 0;
};
FIELDS(PicnicRow, id, picnic_event_type_id)
FIELDS(PicnicRewardRow, picnic_event_id, point, present_type, present_id_in_type, present_count)
FIELDS(BonusRow, type, increase)
FIELDS(ServerTable<PicnicRow>, rows)
FIELDS(ServerTable<PicnicRewardRow>, rows)
FIELDS(ServerTable<BonusRow>, rows)

namespace {

constexpr std::int64_t WEEK = 7 * CommonUtil::DAY, WORKDAYS = 5 * CommonUtil::DAY;
// In UTC: 1970 began on a Thursday, and weeks begin at midnight in Japan.
constexpr std::int64_t FIRST_MONDAY = -3 * CommonUtil::DAY - CommonUtil::JST_OFFSET;

void refreshBonus(int week) {
    BonusData& bonus = *GameData::INSTANCE->bonusData;
    if (bonus.id == week) return;
    List<Ref<BonusRow>> rows = ServerTable<BonusRow>::read("bonus_event");
    if (!rows.size()) return;
    bonus.id = week;
    bonus.type = rows[week % rows.size()]->type;
    bonus.increase = rows[week % rows.size()]->increase;
    bonus.startTime = WeeklyEvents::startOf(week) + WORKDAYS;
    bonus.endTime = WeeklyEvents::startOf(week + 1);
}

// ---- Picnics

List<int> guests(const Picnic& picnic) {
    List<int> ids;
    Ref<PicnicEventType> type = PicnicEventTypeHolder::INSTANCE->FindById(picnic.typeId);
    int places = type && type->is_only_3_characters ? 3 : 4;
    for (const Ref<Chara>& chara : CharaHolder::INSTANCE->rows)
        if (chara->id <= places && Rules::hasCome(*chara)) ids.add(chara->id);
    return ids;
}

int friendPoints(Friends& friends, int player) {
    int mutual = friends.countMutual(player);
    return mutual >= 5                     ? setting("picnic_follow_bonus_mutual_more5")
           : mutual                        ? setting("picnic_follow_bonus_mutual_more1")
           : friends.countFollowed(player) ? setting("picnic_follow_bonus_more1")
                                           : 0;
}

// The lists of the type hold pairs: an id, followed by the points that it brings.
int belongingsPoints(const PicnicEventType& type) {
    int points = 0;
    for (int i = 0; i + 1 < type.bonus_point_decos.size(); i += 2)
        if (int id = type.bonus_point_decos[i];
            UserDataManager::CountNumPlacedDecos(id) + UserDataManager::GetDecoCount(id) > 0)
            points += type.bonus_point_decos[i + 1];
    for (int i = 0; i + 1 < type.bonus_point_dresses.size(); i += 2)
        if (UserDataManager::HasCharaDress(type.bonus_point_dresses[i]))
            points += type.bonus_point_dresses[i + 1];
    return points;
}

Ref<PicnicRow> rowOf(int week) {
    List<Ref<PicnicRow>> rows = ServerTable<PicnicRow>::read("picnic_event");
    return rows.size() ? rows[week % rows.size()] : make<PicnicRow>();
}

List<Ref<PicnicReward>> rewardsOf(int picnicEventId) {
    List<Ref<PicnicRewardRow>> rows;
    for (const Ref<PicnicRewardRow>& row : ServerTable<PicnicRewardRow>::read("picnic_reward"))
        if (!row->picnic_event_id || row->picnic_event_id == picnicEventId) rows.add(row);
    List<Ref<PicnicReward>> rewards;
    for (const Ref<PicnicRewardRow>& each : Rewards::oneForEachPoint(rows))
        rewards.add(make<PicnicReward>(0, each->point, each->present_id_in_type, each->present_count,
                                       each->present_type));
    rewards.sort([](const Ref<PicnicReward>& a, const Ref<PicnicReward>& b) { return a->point < b->point; });
    for (int i = 0; i < rewards.size(); ++i) rewards[i]->index = i;
    return rewards;
}

Ref<Picnic> picnicOf(int week) {
    Ref<PicnicRow> row = rowOf(week);
    Ref<Picnic> picnic = make<Picnic>();
    picnic->id = week;
    picnic->typeId = row->picnic_event_type_id;
    picnic->startTime = WeeklyEvents::startOf(week);
    picnic->endTime = picnic->startTime + WORKDAYS;
    picnic->status = make<PicnicStatus>();
    picnic->rewards = rewardsOf(row->id);
    return picnic;
}

void invite(Picnic& picnic) {  // characters who have no order yet
    for (int chara : guests(picnic)) {
        if (picnic.orders.find([chara](const Ref<PicnicOrder>& other) { return other->charaId == chara; }))
            continue;
        Ref<PicnicOrder> order = make<PicnicOrder>();
        order->charaId = chara;
        WeeklyEvents::dealOther(*order, picnic);
        if (order->itemId) picnic.orders.add(order);
    }
}

// `picnicList` gets the running picnic with only its id, type and times. The game compares the id with those
// in the answer to Sync.
void begin(const Ref<Picnic>& picnic) {
    PicnicEntity& data = *GameData::INSTANCE->picnicData;
    WeeklyEvents::dealRound(*picnic);
    if (!picnic->orders.size()) return;
    data.picnic = picnic;
    Ref<Picnic> entry = make<Picnic>();
    data.picnicList = {entry};
    entry->id = picnic->id;
    entry->typeId = picnic->typeId;
    entry->startTime = picnic->startTime;
    entry->endTime = picnic->endTime;
}

void refreshPicnic(int week) {
    PicnicEntity& data = *GameData::INSTANCE->picnicData;
    if (WeeklyEvents::isPicnicOn()) return;
    data.picnic = nullptr;
    data.picnicList = List<Ref<Picnic>>{};
    if (CommonUtil::DeviceTime() < WeeklyEvents::startOf(week) + WORKDAYS) begin(picnicOf(week));
}

}  // namespace

int WeeklyEvents::weekOf(std::int64_t time) { return int((time - FIRST_MONDAY) / WEEK); }
std::int64_t WeeklyEvents::startOf(int week) { return week * WEEK + FIRST_MONDAY; }

void WeeklyEvents::refresh() {
    int week = weekOf(CommonUtil::DeviceTime());
    refreshBonus(week);
    refreshPicnic(week);
}

// Deliveries count until the game would have given up waiting for an answer.
bool WeeklyEvents::isPicnicOn() {
    constexpr std::int64_t LATEST = ApiConstants::TIME_OUT_SECS * 1000 + Rules::LEEWAY;
    return GameData::INSTANCE->picnicData->picnic &&
           UserDataManager::IsPicnicTakingDeliveries(CommonUtil::DeviceTime() - LATEST);
}

void WeeklyEvents::beginPicnic(int points) {
    Ref<Picnic> picnic = picnicOf(weekOf(CommonUtil::DeviceTime()));
    picnic->startTime = CommonUtil::DeviceTime();
    picnic->endTime = picnic->startTime + WORKDAYS;
    picnic->status->point = points;
    begin(picnic);
    UserDataManager::DebugPicnicSetId();  // counts the rewards up to these points as received
}

void WeeklyEvents::preparePicnic(Friends& friends, int player) {
    Ref<Picnic> picnic = GameData::INSTANCE->picnicData->picnic;
    if (!picnic) return;
    picnic->name = Rules::inPlayersLanguage("picnic_event_" + std::to_string(rowOf(picnic->id)->id));
    // Replaces wishes for goods that are no longer in the tables.
    for (const Ref<PicnicOrder>& order : picnic->orders)
        if (!order->isDelivered && !ProductionItemHolder::INSTANCE->FindById(order->itemId))
            dealOther(*order, *picnic);
    if (picnic->orders.find([](const Ref<PicnicOrder>& order) { return order->isDelivered; })) return;
    invite(*picnic);
    Ref<PicnicEventType> type = PicnicEventTypeHolder::INSTANCE->FindById(picnic->typeId);
    picnic->additionalPoint = friendPoints(friends, player) + (type ? belongingsPoints(*type) : 0);
}

void WeeklyEvents::dealRound(Picnic& picnic) {
    picnic.orders = List<Ref<PicnicOrder>>{};
    invite(picnic);
}

void WeeklyEvents::dealOther(PicnicOrder& order, const Picnic& picnic) {
    Ref<Level> level = LevelHolder::INSTANCE->FindById(UserDataManager::GetLevel());
    List<int> all, fresh;
    for (const Ref<ProductionItem>& item : OrderBoard::whatThePlayerCanMake()) {
        if (!item->picnic) continue;
        all.add(item->id);
        Ref<PicnicOrder> wished =
            picnic.orders.find([&item](const Ref<PicnicOrder>& other) { return other->itemId == item->id; });
        if (!wished && item->id != order.itemId) fresh.add(item->id);
    }
    const List<int>& items = fresh.size() ? fresh : all;
    if (!level || !items.size()) return;
    order.itemId = items[randomInt(0, items.size())];
    order.itemAmount = randomInt(level->order_item_min, level->order_item_max + 1);
    int coins = 0;
    UserDataManager::CalcOrderXpCoinFromItems({make<OrderIngredient>(order.itemId, order.itemAmount)}, coins,
                                              order.xp);
    order.xp *= order.itemAmount;  // the call above counts each kind of goods once, whatever the amount
}
