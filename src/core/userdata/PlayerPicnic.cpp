/*
 * Runs the picnic event: it picks the current picnic, tracks its points and rewards, and marks the
 * characters' orders as delivered. Most methods start from GetCurrentPicnicData and fall back to
 * null, 0 or an empty value without a picnic. Progress lies in the picnic's status, as a total of
 * points and the number of rewards received. In a round, PicnicDeliver marks each order,
 * IsPicnicRoundOver tells when none is left, and FinishPicnicRound then adds the points and hands
 * out the rewards they release.
 */
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SyncEntity.h"
#include "core/services/FarmCharacters.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"
#include "engine/base/Log.h"

static bool isHolding(const Picnic& picnic) {
    std::int64_t now = CommonUtil::DeviceTime();
    return picnic.startTime <= now && now < picnic.endTime;
}

// The picnic that the server has chosen, or else the first that is on.
Ref<Picnic> PlayerPicnic::GetCurrentPicnicData() {
    const Ref<PicnicEntity>& data = GameData::INSTANCE->picnicData;
    if (!data) return nullptr;
    // The server's choice is returned even when its time is over, so callers that need a running
    // picnic test isHolding themselves. One from the list is found only while it runs.
    if (data->picnic || !data->picnicList) return data->picnic;
    return data->picnicList.find([](const Ref<Picnic>& picnic) { return isHolding(*picnic); });
}
// A picnic that the server has just announced counts before its data is fetched.
bool PlayerPicnic::IsPicnicEnabled() {
    if (!GameData::INSTANCE->picnicData) return false;
    if (Ref<SyncEntity> sync = UserDataManager::GetLatestSyncData()) {
        const Ref<LatestIds>& picnics = sync->syncPicnicEvents;
        if (picnics && picnics->latestIds && picnics->latestIds.size()) return true;
    }
    Ref<Picnic> picnic = GetCurrentPicnicData();
    return picnic && isHolding(*picnic);
}
// Looks only at the picnic that the server has chosen. While just one from the list is running,
// this is true.
bool PlayerPicnic::IsCurrentPicnicEnd() {
    const Ref<PicnicEntity>& data = GameData::INSTANCE->picnicData;
    return !data || !data->picnic || !isHolding(*data->picnic);
}
float PlayerPicnic::GetPicnicRemainingTime() {
    // Without a picnic the end is 0, and the negative difference becomes 0 here.
    return std::max(float(GetPicnicEndTime() - CommonUtil::DeviceTime()) / 1000, 0.0f);
}
std::int64_t PlayerPicnic::GetPicnicEndTime() {
    Ref<Picnic> picnic = GetCurrentPicnicData();
    return picnic ? picnic->endTime : 0;
}
bool PlayerPicnic::IsPicnicTakingDeliveries(std::int64_t now) {
    // The 300000 ms give five more minutes, the last moment included. They help only the picnic
    // chosen by the server, since one from the list is no longer found after its end.
    return GetCurrentPicnicData() && now <= GetPicnicEndTime() + PICNIC_END_INTERVAL;
}

template <class T>
static T ofCurrent(T Picnic::*member, T otherwise) {
    Ref<Picnic> picnic = UserDataManager::GetCurrentPicnicData();
    return picnic ? (*picnic).*member : otherwise;
}
List<Ref<PicnicOrder>> PlayerPicnic::GetPicnicOrders() {
    return ofCurrent(&Picnic::orders, List<Ref<PicnicOrder>>(nullptr));
}
int PlayerPicnic::GetPicnicOrderCount() {
    List<Ref<PicnicOrder>> orders = GetPicnicOrders();
    return orders ? orders.size() : 0;
}
List<Ref<PicnicReward>> PlayerPicnic::GetPicnicRewards() {
    return ofCurrent(&Picnic::rewards, List<Ref<PicnicReward>>(nullptr));
}
int PlayerPicnic::GetPicnicEventTypeId() { return ofCurrent(&Picnic::typeId, 0); }
Ref<PicnicEventType> PlayerPicnic::GetPicnicEventType() {
    return PicnicEventTypeHolder::INSTANCE->FindById(GetPicnicEventTypeId());
}
std::string PlayerPicnic::GetPicnicEventName() { return ofCurrent(&Picnic::name, std::string()); }

// ---- Points and rewards: each reward is released by a total of points, one after the other

static Ref<PicnicStatus> currentStatus() {  // null without a picnic
    Ref<Picnic> picnic = UserDataManager::GetCurrentPicnicData();
    // The new status is stored in the picnic, so points that callers write into it are kept.
    if (picnic && !picnic->status) picnic->status = make<PicnicStatus>();
    return picnic ? picnic->status : nullptr;
}
// 0: the next reward; -1: the latest that was released.
static Ref<PicnicReward> rewardAfter(int released) {
    List<Ref<PicnicReward>> rewards = UserDataManager::GetPicnicRewards();
    Ref<PicnicStatus> status = currentStatus();
    if (!rewards || !status) return nullptr;
    // Indexes count from 0, so the number of rewards received is also the index of the next one.
    // After 2 rewards, 0 looks for index 2 and -1 for index 1. Before the first reward, -1 finds
    // nothing, and GetPreviousPicnicPoint gives 0.
    int index = status->rewardReceiveCount + released;
    return rewards.find([index](const Ref<PicnicReward>& reward) { return reward->index == index; });
}
int PlayerPicnic::GetPicnicTotalPoint() {
    Ref<PicnicStatus> status = currentStatus();
    return status ? status->point : 0;
}
Ref<PicnicReward> PlayerPicnic::GetNextPicnicReward() { return rewardAfter(0); }
int PlayerPicnic::GetPreviousPicnicPoint() {
    Ref<PicnicReward> last = rewardAfter(-1);
    return last ? last->point : 0;
}
int PlayerPicnic::GetNextPicnicRewardPoint() {
    Ref<PicnicReward> next = rewardAfter(0);
    return next ? next->point - GetPreviousPicnicPoint() : 0;
}
float PlayerPicnic::GetPicnicPointGaugeValue() {
    int step = GetNextPicnicRewardPoint();
    // With the latest reward at 50 points, the next at 120 and a total of 85, this is 35 / 70 =
    // 0.5. When all rewards are won the step is 0: the gauge is full and nothing is divided by
    // zero.
    return step ? float(GetPicnicTotalPoint() - GetPreviousPicnicPoint()) / float(step) : 1;
}

static bool asksFor(const Picnic& picnic, int charaId) {
    return picnic.orders &&
           picnic.orders.find([=](const Ref<PicnicOrder>& order) { return order->charaId == charaId; });
}
// The current orders decide the amount, so this must be asked before the next round's orders
// replace them. An order from Hazelmote raises 20 to 30, and the picnic's additional points come
// on top.
int PlayerPicnic::GetNextPicnicPoint() {
    Ref<Picnic> picnic = GetCurrentPicnicData();
    int point = PICNIC_POINT_3_CHAR;
    if (picnic) {
        if (asksFor(*picnic, FarmCharacters::HAZELMOTE)) point = PICNIC_POINT_4_CHAR;
        point = toAmount(std::int64_t(point) + picnic->additionalPoint);
    }
    logInfo("GetNextPicnicPoint point:" + std::to_string(point));
    return point;
}
bool PlayerPicnic::PicnicAddPoint(int add) {
    // Once all rewards are won, or without a picnic, the total stays as it is. A reward found here
    // also means that there is a status.
    if (!rewardAfter(0)) return false;
    Ref<PicnicStatus> status = currentStatus();
    status->point = toAmount(std::int64_t(status->point) + add);
    // Both sides are counted from the latest reward. With rewards at 50 and 120, a total of 100
    // and 20 more points, 70 >= 70 is true. The reward isn't counted as received until
    // GetPicnicRewards is called with the total.
    return status->point - GetPreviousPicnicPoint() >= GetNextPicnicRewardPoint();
}
// Each reward is returned only once.
List<Ref<PicnicReward>> PlayerPicnic::GetPicnicRewards(int currentPoint) {
    Ref<PicnicStatus> status = currentStatus();
    if (!status) return nullptr;
    // The total is set even if no reward is released.
    status->point = currentPoint;
    List<Ref<PicnicReward>> rewards = GetPicnicRewards(), released;
    if (!rewards) return nullptr;
    for (const Ref<PicnicReward>& reward : rewards)
        if (reward->index >= status->rewardReceiveCount && reward->point <= currentPoint)
            released.add(reward);
    // Adding the number released keeps the count equal to the next index only if points rise with
    // the index. With rewards at 50, 120 and 200, one received and a total of 200, indexes 1 and 2
    // are released and the count becomes 3. A second call with the same total returns null.
    status->rewardReceiveCount += released.size();
    return released.size() ? released : nullptr;
}
void PlayerPicnic::DebugPicnicSetId() {
    Ref<PicnicStatus> status = currentStatus();
    List<Ref<PicnicReward>> rewards = GetPicnicRewards();
    if (!status || !rewards) return;
    // Counts anew from the start and hands out nothing.
    status->rewardReceiveCount = 0;
    for (const Ref<PicnicReward>& reward : rewards)
        status->rewardReceiveCount += reward->point <= status->point;
}

// ---- Orders of the characters

Ref<PicnicOrder> PlayerPicnic::PicnicDeliver(int charaId) {
    List<Ref<PicnicOrder>> orders = GetPicnicOrders();
    if (!orders) return nullptr;
    Ref<PicnicOrder> order =
        orders.find([=](const Ref<PicnicOrder>& each) { return each->charaId == charaId; });
    if (order) order->isDelivered = true;
    return order;
}

bool PlayerPicnic::IsPicnicRoundOver() {
    List<Ref<PicnicOrder>> orders = GetPicnicOrders();
    // A picnic with no orders also counts as over.
    return !orders || !orders.find([](const Ref<PicnicOrder>& order) { return !order->isDelivered; });
}

static PicnicGain take(const Ref<PicnicReward>& reward, UpdatedStatus& status) {
    using User = UserDataManager;
    PicnicGain gain{reward};
    // The room is worked out for each reward in turn, after the earlier ones were added. What
    // doesn't fit isn't offered again, because the reward already counts as received.
    gain.count = User::CountWithRoom(reward->presentType, reward->presentCode, reward->presentCount);
    // Must come before the reward is added, or a new card would look like a duplicate. Since the
    // conversion is done here, AddPresentItem below is told not to repeat it.
    gain.given = User::ConvertDuplicatedIconCardToXP(reward->presentType, reward->presentCode, gain.count);
    const PresentBoxItem& given = gain.given;
    if (gain.count && given.presentType != PresentType::PRESENT_BOX)
        User::AddPresentItem(given.presentType, given.presentCode, given.presentAmount, status, false);
    return gain;
}
List<PicnicGain> PlayerPicnic::FinishPicnicRound(UpdatedStatus& status) {
    List<PicnicGain> gains;
    // When PicnicAddPoint returns true, the next reward's points are reached, so the list in the
    // loop has at least one entry and isn't null.
    if (PicnicAddPoint(GetNextPicnicPoint()))
        for (const Ref<PicnicReward>& reward : GetPicnicRewards(GetPicnicTotalPoint()))
            gains.add(take(reward, status));
    PicnicResetReloadCount();
    return gains;
}

// Hazelmote may come to the farm in the middle of a picnic: then the server has an order of hers, too.
bool PlayerPicnic::NeedsUpdatePicnic() {
    // A finished round needs new orders in any case. Otherwise an update is due only if Hazelmote
    // is on the farm, has no order yet and the event type isn't limited to three characters.
    const Ref<PicnicEntity>& data = GameData::INSTANCE->picnicData;
    if (!data || !data->picnic) return true;
    const Picnic& picnic = *data->picnic;
    if (IsPicnicRoundOver()) return true;
    if (asksFor(picnic, FarmCharacters::HAZELMOTE)) return false;
    Ref<PicnicEventType> type = GetPicnicEventType();
    if (type && type->is_only_3_characters) return false;
    return UserDataManager::ExistsHazmoInFarm();
}

void PlayerPicnic::PicnicResetReloadCount() {
    if (Ref<PicnicStatus> status = currentStatus()) status->reloadCount = 0;
}
int PlayerPicnic::GetPicnicItemReloadRemainingCount() {
    Ref<PicnicStatus> status = currentStatus();
    // Without a picnic the full number from the settings remains.
    return setting("picnic_slot_reload_max_for_each_round") - (status ? status->reloadCount : 0);
}
bool PlayerPicnic::IsRemainingPicnicItemReloadCount() { return GetPicnicItemReloadRemainingCount() > 0; }
bool PlayerPicnic::CanWatchPicnicItemReloadNow() {
    return IsRemainingPicnicItemReloadCount() &&
           UserDataManager::CanWatchRewardVideo(RewardVideoType::PICNIC_ITEM_RELOAD);
}
