#include "core/ProdEventRules.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/ProdEventData.h"
#include "core/services/TutorialState.h"
#include "core/tables/ProdEventHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"

namespace {

ProdEventData& data() {
    Ref<ProdEventData>& data = GameData::INSTANCE->prodEventData;
    if (!data) data = make<ProdEventData>();
    return *data;
}
ProdEventStatus& status() {
    Ref<ProdEventStatus>& status = data().status;
    if (!status) status = make<ProdEventStatus>();
    return *status;
}

template <class T>
T ofEvent(T ProdEventSetting::*member) {
    const Ref<ProdEventSetting>& event = data().prodEvent;
    return event ? (*event).*member : T();
}

List<int> targets(List<int> ProdEventBonusPoint::*which) {
    Ref<ProdEventBonusPoint> bonus = ofEvent(&ProdEventSetting::bonusInfo);
    return bonus && (*bonus).*which ? (*bonus).*which : List<int>();
}

int countOwned(const List<int>& ids, bool (*isOwned)(int)) {
    int owned = 0;
    for (int id : ids) owned += isOwned(id);
    return owned;
}

// How many of a day's videos are left. One that was watched on a later day than `now` counts as today's.
int remaining(const char* perDay, std::int64_t lastAt, int watched, std::int64_t now) {
    int most = setting(perDay);
    if (most <= 0) return 0;
    return CommonUtil::JapanDay(lastAt) >= CommonUtil::JapanDay(now) ? most - watched : most;
}
void count(std::int64_t& lastAt, int& watched, std::int64_t at) {
    if (CommonUtil::JapanDay(lastAt) < CommonUtil::JapanDay(at)) watched = 0;
    ++watched;
    lastAt = at;
}

Ref<ProdEventVideoShorten> shortened(int decoId) {
    int kind = UserDataManager::GetDecoStockId(decoId);
    const List<Ref<ProdEventVideoShorten>>& all = data().videoShortenHistories;
    return all ? all.find([kind](const Ref<ProdEventVideoShorten>& each) { return each->decoId == kind; })
               : nullptr;
}

}  // namespace

// ---- The calendar
ProdEventRules::ProdEventState ProdEventRules::GetProdEventState(std::int64_t now) {
    using enum ProdEventState;
    const Ref<ProdEventSetting>& event = data().prodEvent;
    if (!event || service<TutorialState>().IsTutorial()) return NONE;
    Ref<ProdEvent> row = ProdEventHolder::INSTANCE->FindById(event->prodEventJsonId);
    if (!row || !row->enabled || !event->startTime || now < event->startTime) return NONE;
    if (now < event->endTime) return PROD_AND_GET_POINT;
    if (!event->aggregationCompletedAt || now < event->aggregationCompletedAt) return TOTALLING;
    return now < event->resultAnnouncementEndedAt ? RESULT : NONE;
}
bool ProdEventRules::IsUserShowableStatus(std::int64_t now) {
    return GetProdEventState(now) != ProdEventState::NONE;
}
int ProdEventRules::GetEventId() { return ofEvent(&ProdEventSetting::id); }
std::int64_t ProdEventRules::GetGetPointStateEndtime() { return ofEvent(&ProdEventSetting::endTime); }
std::int64_t ProdEventRules::GetResultStateEndtime() {
    return ofEvent(&ProdEventSetting::resultAnnouncementEndedAt);
}
std::string ProdEventRules::GetEventTitle() {
    switch (UserDataManager::GetLang()) {
        case Lang::ZH_TW: return ofEvent(&ProdEventSetting::nameZHTW);
        case Lang::JA: return ofEvent(&ProdEventSetting::name);
        default: return ofEvent(&ProdEventSetting::nameEn);
    }
}

// ---- What raises the points
List<int> ProdEventRules::GetEventBonusADecoIds() { return targets(&ProdEventBonusPoint::decoA); }
List<int> ProdEventRules::GetEventBonusADressIds() { return targets(&ProdEventBonusPoint::dressA); }
List<int> ProdEventRules::GetEventBonusBDecoIds() { return targets(&ProdEventBonusPoint::decoB); }
List<int> ProdEventRules::GetEventBonusBDressIds() { return targets(&ProdEventBonusPoint::dressB); }
int ProdEventRules::GetBonusEffectAAddPercentage() { return setting("prod_event_effect_a"); }
int ProdEventRules::GetBonusEffectBAddPercentage() { return setting("prod_event_effect_b"); }

bool ProdEventRules::ExistsBonusDecoOrDressSetting() {
    return GetEventBonusADecoIds().size() || GetEventBonusBDecoIds().size() ||
           GetEventBonusADressIds().size() || GetEventBonusBDressIds().size();
}
bool ProdEventRules::AppliesBonusIfBonusDeco(int decoId) {
    return UserDataManager::CountNumPlacedDecos(decoId) > 0 || UserDataManager::GetDecoCount(decoId) > 0;
}
bool ProdEventRules::AppliesBonusIfBonusDress(int dressId) { return UserDataManager::HasCharaDress(dressId); }
int ProdEventRules::GetTotalAppliedBonusPercentage() {
    int ofA = countOwned(GetEventBonusADecoIds(), &AppliesBonusIfBonusDeco) +
              countOwned(GetEventBonusADressIds(), &AppliesBonusIfBonusDress);
    int ofB = countOwned(GetEventBonusBDecoIds(), &AppliesBonusIfBonusDeco) +
              countOwned(GetEventBonusBDressIds(), &AppliesBonusIfBonusDress);
    return ofA * GetBonusEffectAAddPercentage() + ofB * GetBonusEffectBAddPercentage();
}

// ---- Points
// Any bonus adds at least one point.
int ProdEventRules::CalcProdEventPointByProduce(const ProductionItem& item, std::int64_t acquiredTime) {
    int base = item.prod_event_point;
    if (!base || GetProdEventState(acquiredTime) != ProdEventState::PROD_AND_GET_POINT) return 0;
    int percentage = GetTotalAppliedBonusPercentage();
    int bonus = toAmount(std::int64_t(base) * percentage / 100);
    return percentage >= 1 && !bonus ? base + 1 : base + bonus;
}
void ProdEventRules::AddClientDataEventPoint(int addPoint) {
    status().point = toAmount(std::int64_t(status().point) + addPoint);
}
int ProdEventRules::GetMyPoint() { return status().point; }
int ProdEventRules::GetMyRank() { return status().rank; }
bool ProdEventRules::HasJoinedProdEvent() { return status().joinedAt != 0; }
List<Ref<ProdEventHistory>> ProdEventRules::GetProdEventHistoryList() {
    return data().histories ? data().histories : List<Ref<ProdEventHistory>>();
}

// ---- Rewards
List<Ref<ProdEventReward>> ProdEventRules::GetProdEventRewardList() {
    List<Ref<ProdEventReward>> rewards = nullptr;
    if (data().prodEvent) rewards = data().prodEvent->rewards;
    return rewards ? rewards : List<Ref<ProdEventReward>>();
}
Ref<ProdEventReward> ProdEventRules::FindProdEventReward(int rewardNumber) {
    return GetProdEventRewardList().find(
        [=](const Ref<ProdEventReward>& each) { return each->rewardNumber == rewardNumber; });
}
bool ProdEventRules::HasReceived(const ProdEventReward& reward) {
    const List<int>& received = status().receivedRewards;
    return received && received.has(reward.rewardNumber);
}
bool ProdEventRules::CanShowReceiveButton(const ProdEventReward& reward) {
    return !HasReceived(reward) && GetMyPoint() >= reward.requiredPoint;
}
bool ProdEventRules::CanReceive(const ProdEventReward& reward) {
    return CanShowReceiveButton(reward) && !UserDataManager::WillExceedUpperLimitIfReceive(
                                               reward.presentType, reward.presentCode, reward.presentAmount);
}
List<int> ProdEventRules::GetCanShowReceiveButtonRewardNumbers() {
    List<int> numbers;
    for (const Ref<ProdEventReward>& reward : GetProdEventRewardList())
        if (CanShowReceiveButton(*reward)) numbers.add(reward->rewardNumber);
    return numbers;
}
bool ProdEventRules::HasExpiredRewardReceiveTermForButtonUI(std::int64_t now) {
    return GetResultStateEndtime() && now >= GetResultStateEndtime();
}

static void receive(const ProdEventReward& reward, UpdatedStatus& updatedStatus) {
    List<int>& received = status().receivedRewards;
    if (!received) received = {};
    received.add(reward.rewardNumber);
    received.sort([](int a, int b) { return a < b; });
    if (reward.presentType != PresentType::PRESENT_BOX)
        UserDataManager::AddPresentItem(reward.presentType, reward.presentCode, reward.presentAmount,
                                        updatedStatus, true);
}
List<int> ProdEventRules::ReceiveRewards(const List<int>& rewardNumbers, UpdatedStatus& updatedStatus) {
    List<int> given;
    for (int number : rewardNumbers) {
        Ref<ProdEventReward> reward = FindProdEventReward(number);
        if (!reward || !CanReceive(*reward)) continue;
        receive(*reward, updatedStatus);
        given.add(number);
    }
    return given;
}

// ---- Videos
int ProdEventRules::GetShortenVideoAvailableCount(int decoId, std::int64_t now) {
    Ref<ProductionBase> house =
        ProductionBaseHolder::INSTANCE->FindById(UserDataManager::GetDecoStockId(decoId));
    if (!house || (house->type != ProductionType::Husbandry && house->type != ProductionType::Kitchen) ||
        GetProdEventState(now) != ProdEventState::PROD_AND_GET_POINT)
        return 0;
    Ref<ProdEventVideoShorten> last = shortened(decoId);
    return remaining("prod_event_be_collectable_func_items_video_per_day", last ? last->shortenedAt : 0,
                     last ? last->shortenedCount : 0, now);
}
bool ProdEventRules::CanShowShortenFuncItemsVideo(int decoId, std::int64_t now) {
    return GetShortenVideoAvailableCount(decoId, now) > 0;
}
void ProdEventRules::CountShortenVideo(int decoId, std::int64_t at) {
    Ref<ProdEventVideoShorten> last = shortened(decoId);
    if (!last) {
        List<Ref<ProdEventVideoShorten>>& all = data().videoShortenHistories;
        if (!all) all = List<Ref<ProdEventVideoShorten>>{};
        last = all.add(make<ProdEventVideoShorten>());
        last->decoId = UserDataManager::GetDecoStockId(decoId);
    }
    count(last->shortenedAt, last->shortenedCount, at);
}

int ProdEventRules::GetReloadAllOrdersVideoAvailableCount(std::int64_t now) {
    if (GetProdEventState(now) != ProdEventState::PROD_AND_GET_POINT) return 0;
    const Ref<ProdEventVideoOrderReloadHistory>& last = data().videoOrderReloadHistory;
    return remaining("prod_event_reload_all_order_video_per_day", last ? last->reloadAt : 0,
                     last ? last->reloadCount : 0, now);
}
bool ProdEventRules::CanShowReloadAllOrdersVideo(std::int64_t now) {
    return GetReloadAllOrdersVideoAvailableCount(now) > 0;
}
void ProdEventRules::CountReloadAllOrdersVideo(std::int64_t at) {
    Ref<ProdEventVideoOrderReloadHistory>& last = data().videoOrderReloadHistory;
    if (!last) last = make<ProdEventVideoOrderReloadHistory>();
    count(last->reloadAt, last->reloadCount, at);
}
