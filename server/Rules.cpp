#include "Rules.h"

#include <algorithm>
#include <cmath>

#include "Refusal.h"
#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"

void Rules::demand(bool isSo, const std::string& otherwise) {
    if (!isSo) throw Refusal(Refusal::NOT_ALLOWED, otherwise);
}

void Rules::payJewels(int amount) {
    int held = UserDataManager::GetTotalJewel();
    demand(amount >= 0 && held >= amount,
           std::to_string(amount) + " jewels are more than the " + std::to_string(held) + " there are");
    UserDataManager::UseJewel(amount);
}
void Rules::payCoins(int amount) {
    demand(amount >= 0, "a price below nothing");
    if (int missing = amount - UserDataManager::GetCoin(); missing > 0) {
        int coinsForJewel = SettingHolder::INSTANCE->FindValueByKey("jewel_coin");
        payJewels(std::max(int(std::ceil(float(missing) / float(coinsForJewel))), 1));
        UserDataManager::AddCoin(missing, true);
    }
    UserDataManager::UseCoin(amount);
}
void Rules::buyMissingItems(int itemId, int amount) {
    int missing = amount - UserDataManager::GetItemCount(itemId);
    if (missing <= 0) return;
    Ref<Item> item = ItemHolder::INSTANCE->FindById(itemId);
    payJewels(missing * (item ? item->jewel : 1));
    UserDataManager::AddItem(itemId, missing, false);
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
    demand(UserDataManager::CanWatchRewardVideo(type), "there were too many videos within an hour");
    UserDataManager::AddToRewardVideoCount(type, timeOf(at));
}

std::int64_t Rules::timeOf(std::int64_t told) {
    std::int64_t now = CommonUtil::DeviceTime();
    return told > now - CommonUtil::DAY && told < now ? told : now;
}
bool Rules::isOver(std::int64_t end) { return end <= CommonUtil::DeviceTime() + LEEWAY; }
int Rules::jewelsFor(std::int64_t end, std::int64_t at) {
    return std::max(CommonUtil::CalcUnlockTimeCost(end, timeOf(at)), 0);
}

std::string Rules::inPlayersLanguage(const std::string& key) {
    Ref<Localize> text =
        LocalizeHolder::INSTANCE->rows.find([&key](const Ref<Localize>& row) { return row->key == key; });
    if (!text) return key;
    Lang lang = GameData::INSTANCE->localSaveData->lang;
    return lang == Lang::JA ? text->ja : lang == Lang::ZH_TW ? text->zh_tw : text->en;
}
