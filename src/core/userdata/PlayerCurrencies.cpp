/*
 * Manages the player's currencies, experience and levels, and works out recycling values and order
 * bonuses. The balances are in the core record; the adding methods clamp in 64 bits through the
 * helpers of Amount.h, and the spending methods subtract without checking the balance. Only
 * spending is also reported to ShownBalances or ShownPoints. Experience is gained with AddExp, and
 * CheckLevelUp has to be called afterwards to turn it into a level, which in turn hands out jewels
 * and possibly a deco.
 */
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/CoreEntity.h"
#include "core/records/RecycleData.h"
#include "core/services/ShownBalances.h"
#include "core/services/ShownPoints.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"

namespace {

constexpr int MOST_COINS = 5000000, MOST_JEWELS = 500000;  // the most that the setters below accept

CoreEntity& core() { return *GameData::INSTANCE->coreData; }

}  // namespace

int PlayerCurrencies::GetCoin() { return core().playerCoin; }
int PlayerCurrencies::GetFreeJewel() { return core().playerJewelFree; }
int PlayerCurrencies::GetPayJewel() { return core().playerJewelPay; }
// Summed in 64 bits because paid jewels have no limit of their own, so two int balances could
// overflow.
int PlayerCurrencies::GetTotalJewel() {
    return toAmount(std::int64_t(core().playerJewelFree) + core().playerJewelPay);
}
int PlayerCurrencies::GetSubscriptionPoint() { return core().point; }
int PlayerCurrencies::GetRecyclePoint() { return core().playerRecyclePoint; }
int PlayerCurrencies::GetLevel() { return core().playerLevel; }
int PlayerCurrencies::GetXp() { return core().playerXp; }
bool PlayerCurrencies::IsReviewed() { return GameData::INSTANCE->reviewData->isReviewed; }
void PlayerCurrencies::SetReviewed() { GameData::INSTANCE->reviewData->isReviewed = true; }
// Tolerates gaps in the level ids: with rows 5 and 7, level 5 is followed by 7.
Ref<Level> PlayerCurrencies::GetNextLevel() {
    const LevelHolder& levels = *LevelHolder::INSTANCE;
    for (int id = GetLevel() + 1; id <= levels.maxLevel; ++id)
        if (Ref<Level> level = levels.FindById(id)) return level;
    return nullptr;
}
// Experience counts from the last level-up, so a level that needs 100 is 70 away at 30. The result
// is negative while a level-up is due but hasn't been carried out.
int PlayerCurrencies::GetExpToNextLevel() {
    Ref<Level> next = GetNextLevel();
    return next ? next->xp - core().playerXp : 0;
}

void PlayerCurrencies::SetLevel(int level) {
    if (level == core().playerLevel) return;
    core().playerLevel = level;
    EventList::Raise(&EventList::OnLevelChange);
}
void PlayerCurrencies::SetExp(int xp) {
    core().playerXp = xp;
    EventList::Raise(&EventList::OnXpChange);
}
void PlayerCurrencies::SetCoin(int coins) {
    core().playerCoin = std::clamp(coins, 0, MOST_COINS);
    EventList::Raise(&EventList::OnCoinChange);
}
// Goes through UseJewel, so the excess comes out of the paid jewels before the free ones.
static void spendJewelsBeyond(int limit) {
    if (int total = UserDataManager::GetTotalJewel(); total > limit) UserDataManager::UseJewel(total - limit);
}
void PlayerCurrencies::SetFreeJewel(int jewels) {
    core().playerJewelFree = jewels;
    // Needs the balance just stored. When there is an excess, the event is also raised while it is
    // spent, before the final one below.
    spendJewelsBeyond(MOST_JEWELS);
    EventList::Raise(&EventList::OnTotalJewelChange);
}
void PlayerCurrencies::SetPayJewel(int jewels) {
    core().playerJewelPay = jewels;
    spendJewelsBeyond(MOST_JEWELS);
    EventList::Raise(&EventList::OnTotalJewelChange);
}

// Quests count what really arrived: with a limit of 1000, adding 50 to 990 coins reports 10. A
// balance already at or above the limit gains nothing and raises no quest event.
void PlayerCurrencies::AddCoin(int amount, bool doNotUpdateQuest) {
    int before = core().playerCoin;
    core().playerCoin = addedUpTo(MaxDirectory::COIN_UPPER_LIMIT(), before, amount);
    EventList::Raise(&EventList::OnCoinChange);
    int gained = core().playerCoin - before;
    if (gained > 0 && !doNotUpdateQuest) RaiseQuestEvent(QuestType::COIN_GET, 0, gained);
}
void PlayerCurrencies::UseCoin(int amount) {
    core().playerCoin -= amount;
    EventList::Raise(&EventList::OnCoinChange);
    service<ShownBalances>().AddCoins(-amount);
}
// Free jewels may only fill what the paid ones leave of the common limit: with a limit of 1000 and
// 300 paid, they stop at 700. If the paid ones exceed the limit, the room is negative and the free
// balance simply stays.
void PlayerCurrencies::AddFreeJewel(int amount) {
    std::int64_t room = std::int64_t(MaxDirectory::JEWEL_UPPER_LIMIT()) - core().playerJewelPay;
    core().playerJewelFree = addedUpTo(room, core().playerJewelFree, amount);
    EventList::Raise(&EventList::OnTotalJewelChange);
}
// Bounded only by the range of int.
void PlayerCurrencies::AddPayJewel(int amount) {
    core().playerJewelPay = toAmount(std::int64_t(core().playerJewelPay) + amount);
    EventList::Raise(&EventList::OnTotalJewelChange);
}
// With 30 paid jewels, spending 50 takes those 30 and then 20 free ones; with 50 or more paid, the
// free balance isn't touched.
void PlayerCurrencies::UseJewel(int amount) {
    int paid = std::min(amount, core().playerJewelPay);
    UsePayJewel(paid);
    UseFreeJewel(amount - paid);
}
void PlayerCurrencies::UsePayJewel(int amount) {
    core().playerJewelPay -= amount;
    EventList::Raise(&EventList::OnTotalJewelChange);
    service<ShownBalances>().AddJewels(-amount);
}
void PlayerCurrencies::UseFreeJewel(int amount) {
    core().playerJewelFree -= amount;
    EventList::Raise(&EventList::OnTotalJewelChange);
    service<ShownBalances>().AddJewels(-amount);
}
void PlayerCurrencies::AddRecyclePoints(int amount) {
    int& points = core().playerRecyclePoint;
    points = addedUpTo(MaxDirectory::RECYCLE_POINT_UPPER_LIMIT(), points, amount);
    EventList::Raise(&EventList::OnRecyclePointChange);
}
void PlayerCurrencies::UseRecyclePoints(int amount) {
    core().playerRecyclePoint -= amount;
    EventList::Raise(&EventList::OnRecyclePointChange);
    service<ShownPoints>().AddRecyclePoints(-amount);
}
void PlayerCurrencies::AddSubscriptionPoints(int amount) {
    core().point = addedUpTo(MaxDirectory::SUBSCRIPTION_POINT_UPPER_LIMIT(), core().point, amount);
    EventList::Raise(&EventList::OnPointChange);
}
void PlayerCurrencies::UseSubscriptionPoints(int amount) {
    core().point -= amount;
    EventList::Raise(&EventList::OnPointChange);
    service<ShownPoints>().AddPoints(-amount);
}
void PlayerCurrencies::RaiseQuestEvent(QuestType type, int code, int amount) {
    EventList::Raise(&EventList::QuestEvent, int(type), code, amount);
}

// No lower limit: experience that is taken back may have been gained before the last level-up.
void PlayerCurrencies::AddExp(int amount) {
    // A balance already above the limit becomes the limit itself, so a gain never lowers it.
    // Taking 50 from 20 leaves -30, which later gains have to make up for.
    std::int64_t held = core().playerXp, most = std::max<std::int64_t>(MaxDirectory::XpLimit(), held);
    core().playerXp = toAmount(std::min(held + amount, most));
}
// Experience beyond the need is carried over: 130 with a need of 100 leaves 30. If the rest is
// enough for another level, that takes another call.
void PlayerCurrencies::CheckLevelUp() {
    Ref<Level> next = GetNextLevel();
    if (!next || core().playerXp < next->xp) return;
    // The row and the experience are fetched before LevelUp, since afterwards GetNextLevel would
    // find the level after it. The cost comes off last, so listeners to OnLevelChange still see
    // the full experience.
    int xp = core().playerXp;
    LevelUp();
    core().playerXp = xp - next->xp;
}
// Grants the next level without looking at experience; at the highest it does nothing. The jewels
// are subject to the limit in AddFreeJewel, and a deco id of 0 means that the level gives no deco.
void PlayerCurrencies::LevelUp() {
    Ref<Level> level = GetNextLevel();
    if (!level) return;
    core().playerLevel = level->id;
    EventList::Raise(&EventList::OnLevelChange);
    AddFreeJewel(level->lvup_jewel);
    if (Level::DecoGift deco = level->GivenDeco(); deco.id) UserDataManager::AddDeco(deco.id, deco.count);
}

bool PlayerCurrencies::IsRecycleUnlocked() { return GetLevel() >= setting("recycle_unlock_lv"); }
// The deco's own price takes precedence over the default of its rank, and each full batch earns a
// bonus on top. With no own price, a default of 10 and a bonus of 20 for every 5 copies, 12 copies
// give 120 + 2 * 20 = 160. An unknown deco is worth 0.
int PlayerCurrencies::RecyclePointToCalculate(int decoId, int decoCount) {
    Ref<Deco> deco = DecoHolder::INSTANCE->FindById(decoId);
    if (!deco) return 0;
    Ref<DecoArrangeRank> rank =
        DecoArrangeRankHolder::INSTANCE->FindByRankRarity(deco->arrange_rank, deco->rarity);
    std::int64_t price = deco->specified_recycle_point;
    // Without a rank row there is neither a default price nor a bonus, so a deco with no price of
    // its own gives 0.
    if (!rank) return toAmount(decoCount * price);
    if (!price) price = rank->default_recycle_point;
    int countForBonus = rank->onetime_recycle_count_to_get_bonus;
    // Whole batches only; the check also prevents a division by zero.
    std::int64_t bonuses = countForBonus > 0 ? decoCount / countForBonus : 0;
    return toAmount(decoCount * price + bonuses * rank->bonus_recycle_point);
}
List<Ref<RecycleHistory>> PlayerCurrencies::GetRecycleHistories() {
    return GameData::INSTANCE->recycleData->recycleHistories;
}
List<Ref<RecycleShopHistory>> PlayerCurrencies::GetRecycleShopHistories() {
    return GameData::INSTANCE->recycleData->recycleShopHistories;
}
// New entries go to the front, so the list runs from the latest addition to the earliest. A list
// that is still null is created first.
void PlayerCurrencies::AddRecycleHistory(int decoId, int decoCount, std::int64_t recycledAt,
                                         int recyclePoint) {
    RecycleData& data = *GameData::INSTANCE->recycleData;
    if (!data.recycleHistories) data.recycleHistories = {};
    data.recycleHistories.insert(0, make<RecycleHistory>(decoCount, decoId, recyclePoint, recycledAt));
}
void PlayerCurrencies::AddRecycleShopHistory(int discount, std::int64_t purchasedAt, int recyclePoint,
                                             int recycleShopId) {
    RecycleData& data = *GameData::INSTANCE->recycleData;
    if (!data.recycleShopHistories) data.recycleShopHistories = {};
    data.recycleShopHistories.insert(
        0, make<RecycleShopHistory>(discount, purchasedAt, recyclePoint, recycleShopId));
}

// Multiplies before dividing so that the fraction is lost only once: a base of 7 at rate 12 gives
// 84 / 10 = 8. Rate 10 leaves the base unchanged.
static int withBonus(int base, int rate) {
    return toAmount(std::int64_t(base) * rate / UserDataManager::ORDER_NORMAL_BONUS_RATE);
}
int PlayerCurrencies::CalcBonusOrderXp(int baseXp, int bonusRate) { return withBonus(baseXp, bonusRate); }
int PlayerCurrencies::CalcBonusOrderCoin(int baseCoin, int bonusRate) {
    return withBonus(baseCoin, bonusRate);
}
