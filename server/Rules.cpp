#include "Rules.h"

#include <algorithm>

#include "Refusal.h"
#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/GameData.h"
#include "core/Shortage.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/LocalizeHolder.h"

void Rules::demand(bool isSo, const std::string& otherwise) {
    if (!isSo) throw Refusal(Refusal::NOT_ALLOWED, otherwise);
}

static void demandJewels(int amount) {
    int held = UserDataManager::GetTotalJewel();
    Rules::demand(amount >= 0 && held >= amount, std::to_string(amount) + " jewels are more than the " +
                                                     std::to_string(held) + " there are");
}
static void buyMissing(const Shortage& missing) {
    demandJewels(missing.CalcCost());
    missing.Buy();
}
void Rules::payJewels(int amount) {
    demandJewels(amount);
    UserDataManager::UseJewel(amount);
}
void Rules::payCoins(int amount) {
    buyMissingCoins(amount);
    UserDataManager::UseCoin(amount);
}
void Rules::buyMissingCoins(int amount) {
    demand(amount >= 0, "a price below nothing");
    buyMissing(Shortage::Of({}, amount));
}
void Rules::buyMissingItems(int itemId, int amount) {
    Map<int, int> needed;
    needed.set(itemId, amount);
    buyMissing(Shortage::Of(needed, 0));
}
void Rules::payItems(int itemId, int amount) {
    demand(amount >= 0, "a price below nothing");
    buyMissingItems(itemId, amount);
    if (amount) UserDataManager::UseItem(itemId, amount);
}
void Rules::payDecos(int decoId, int amount) {
    demand(amount > 0 && UserDataManager::UseDeco(UserDataManager::GetDecoStockId(decoId), amount),
           std::to_string(amount) + " of deco " + std::to_string(decoId) + " aren't in stock");
}
void Rules::demandRoomInWarehouse(int amount) {
    demand(!CountDirectory::CheckSurpassWarehouseCapacity(amount), "the warehouse is full");
}

void Rules::watchVideo(RewardVideoType type, std::int64_t at) {
    demand(UserDataManager::CanWatchRewardVideo(type, CommonUtil::DeviceTime() + LEEWAY),
           "there were too many videos within an hour");
    UserDataManager::AddToRewardVideoCount(type, timeOf(at));
}
void Rules::watchVideo(RewardVideoType type, std::int64_t at, const Func<bool(std::int64_t)>& isOffered) {
    constexpr std::int64_t LONGEST = 10 * 60000;
    demand(isOffered(at) || isOffered(at - LONGEST), "no video brings this now");
    watchVideo(type, at);
}

std::int64_t Rules::timeOf(std::int64_t told) {
    std::int64_t now = CommonUtil::DeviceTime();
    return told > 0 ? std::clamp(told, now - CommonUtil::DAY, now + LEEWAY) : now;
}
bool Rules::isOver(std::int64_t end) { return end <= CommonUtil::DeviceTime() + LEEWAY; }
int Rules::jewelsFor(std::int64_t end, std::int64_t at) {
    return std::max(CommonUtil::CalcUnlockTimeCost(end, timeOf(at)), 0);
}

bool Rules::hasCome(const Chara& chara) {
    int deco = chara.appearance_condition_deco_id;
    return !deco || UserDataManager::CountNumPlacedDecos(deco) >= chara.appearance_condition_deco_count;
}

Ref<Localize> Rules::textsOf(const std::string& key) {
    return LocalizeHolder::INSTANCE->rows.find([&key](const Ref<Localize>& row) { return row->key == key; });
}
std::string Rules::inPlayersLanguage(const std::string& key) {
    return inLanguage(key, GameData::INSTANCE->localSaveData->lang);
}
std::string Rules::inLanguage(const std::string& key, Lang lang) {
    Ref<Localize> text = textsOf(key);
    if (!text) return key;
    return lang == Lang::JA ? text->ja : lang == Lang::ZH_TW ? text->zh_tw : text->en;
}
