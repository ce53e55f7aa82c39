#pragma once

#include <cstdint>

#include "core/records/QuestType.h"
#include "engine/base/List.h"

struct Level;
struct RecycleHistory;
struct RecycleShopHistory;

// Currencies, experience and levels. See UserDataManager.
class PlayerCurrencies {
public:
    static constexpr int ORDER_NORMAL_BONUS_RATE = 10;  // rates are in tenths

    static int GetCoin();
    static int GetFreeJewel();
    static int GetPayJewel();
    static int GetTotalJewel();
    static int GetSubscriptionPoint();
    static int GetRecyclePoint();
    static int GetLevel();
    static int GetXp();
    static Ref<Level> GetNextLevel();  // null at the highest
    static int GetExpToNextLevel();    // 0 at the highest level
    static bool IsReviewed();
    static List<Ref<RecycleHistory>> GetRecycleHistories();
    static List<Ref<RecycleShopHistory>> GetRecycleShopHistories();

    static void SetLevel(int level);
    static void SetExp(int xp);
    static void SetCoin(int coins);
    static void SetFreeJewel(int jewels);
    static void SetPayJewel(int jewels);
    static void SetReviewed();

    static void AddCoin(int amount, bool doNotUpdateQuest = false);
    static void UseCoin(int amount);
    static void AddFreeJewel(int amount);
    static void AddPayJewel(int amount);  // without a limit: bought jewels must not get lost
    static void UseJewel(int amount);     // bought ones first
    static void UsePayJewel(int amount);
    static void UseFreeJewel(int amount);
    static void AddRecyclePoints(int amount);
    static void UseRecyclePoints(int amount);
    static void AddSubscriptionPoints(int amount);
    static void UseSubscriptionPoints(int amount);
    static void AddExp(int amount);  // raises no level: CheckLevelUp does
    static void CheckLevelUp();      // one level at most, without its profile icon: see LevelRise
    static void LevelUp();
    static void RaiseQuestEvent(QuestType type, int code, int amount);

    static bool IsRecycleUnlocked();                                // by the player's level
    static int RecyclePointToCalculate(int decoId, int decoCount);  // what so many copies are worth
    static void AddRecycleHistory(int decoId, int decoCount, std::int64_t recycledAt, int recyclePoint);
    static void AddRecycleShopHistory(int discount, std::int64_t purchasedAt, int recyclePoint,
                                      int recycleShopId);
    static int CalcBonusOrderXp(int baseXp, int bonusRate);
    static int CalcBonusOrderCoin(int baseCoin, int bonusRate);
};
