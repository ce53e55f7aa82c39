/*
 * Reads and changes the player's currencies, level and experience in the core record reached
 * through GameData. The setters for these store an absolute value and raise the matching event.
 * The spending methods subtract, raise the event and then pass the same change, negated, to
 * ShownCounts. Listeners run after the record is updated, so they read the new balance. Comparing
 * the amount with the balance is left to the caller.
 */
#include <algorithm>

#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/CoreEntity.h"
#include "core/records/RecycleData.h"
#include "core/services/ShownCounts.h"

namespace {

constexpr int MOST_COINS = 5000000, MOST_JEWELS = 500000;  // that a new player or a developer can be given

CoreEntity& core() { return *GameData::INSTANCE->coreData; }

}  // namespace

int UserDataManager::GetCoin() { return core().playerCoin; }
int UserDataManager::GetFreeJewel() { return core().playerJewelFree; }
int UserDataManager::GetPayJewel() { return core().playerJewelPay; }
int UserDataManager::GetTotalJewel() { return core().playerJewelFree + core().playerJewelPay; }
int UserDataManager::GetSubscriptionPoint() { return core().point; }
int UserDataManager::GetRecyclePoint() { return core().playerRecyclePoint; }
int UserDataManager::GetLevel() { return core().playerLevel; }
int UserDataManager::GetXp() { return core().playerXp; }
bool UserDataManager::IsReviewed() { return GameData::INSTANCE->reviewData->isReviewed; }
void UserDataManager::SetReviewed() { GameData::INSTANCE->reviewData->isReviewed = true; }

void UserDataManager::SetLevel(int level) {
    // An unchanged level raises no event, unlike SetExp and SetCoin, which raise theirs even for
    // an equal value.
    if (level == core().playerLevel) return;
    core().playerLevel = level;
    EventList::Raise(&EventList::OnLevelChange);
}
void UserDataManager::SetExp(int xp) {
    core().playerXp = xp;
    EventList::Raise(&EventList::OnXpChange);
}
void UserDataManager::SetCoin(int coins) {
    core().playerCoin = std::clamp(coins, 0, MOST_COINS);
    EventList::Raise(&EventList::OnCoinChange);
}
// Trims the combined balance by spending the excess, which takes paid jewels first. With 400000
// free and 150000 paid jewels and a limit of 500000, 50000 paid ones go.
static void spendJewelsBeyond(int limit) {
    if (int total = UserDataManager::GetTotalJewel(); total > limit) UserDataManager::UseJewel(total - limit);
}
void UserDataManager::SetFreeJewel(int jewels) {
    core().playerJewelFree = jewels;
    // The new balance must be stored before this, because the excess is worked out from the total.
    spendJewelsBeyond(MOST_JEWELS);
    EventList::Raise(&EventList::OnTotalJewelChange);
}
void UserDataManager::SetPayJewel(int jewels) {
    core().playerJewelPay = jewels;
    spendJewelsBeyond(MOST_JEWELS);
    EventList::Raise(&EventList::OnTotalJewelChange);
}

void UserDataManager::UseCoin(int amount) {
    core().playerCoin -= amount;
    EventList::Raise(&EventList::OnCoinChange);
    service<ShownCounts>().AddCoins(-amount);
}
// Free jewels cover only what the paid ones can't: spending 50 with 30 paid ones held takes 30
// paid and 20 free. Both calls run even when a part is 0, so listeners hear the event twice.
void UserDataManager::UseJewel(int amount) {
    int paid = std::min(amount, core().playerJewelPay);
    UsePayJewel(paid);
    UseFreeJewel(amount - paid);
}
void UserDataManager::UsePayJewel(int amount) {
    core().playerJewelPay -= amount;
    EventList::Raise(&EventList::OnTotalJewelChange);
    service<ShownCounts>().AddJewels(-amount);
}
void UserDataManager::UseFreeJewel(int amount) {
    core().playerJewelFree -= amount;
    EventList::Raise(&EventList::OnTotalJewelChange);
    service<ShownCounts>().AddJewels(-amount);
}
void UserDataManager::UseRecyclePoints(int amount) {
    core().playerRecyclePoint -= amount;
    EventList::Raise(&EventList::OnRecyclePointChange);
    service<ShownCounts>().AddRecyclePoints(-amount);
}
void UserDataManager::UseSubscriptionPoints(int amount) {
    core().point -= amount;
    EventList::Raise(&EventList::OnPointChange);
    service<ShownCounts>().AddPoints(-amount);
}
void UserDataManager::RaiseQuestEvent(QuestType type, int code, int amount) {
    EventList::Raise(&EventList::QuestEvent, int(type), code, amount);
}
