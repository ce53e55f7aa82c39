#pragma once

#include "core/tables/BaseHolder.h"

// The step that lifts a kitchen to a grade: what it costs and the percentages it adds. The bonuses of all
// grades reached add up.
struct FoodFunctionUpgrade {
    int id = 0;  // the grade
    bool enabled = false;
    int required_item_num = 0;  // ores
    int required_hammer_num = 0;
    int required_shovel_num = 0;
    int required_slot_count = 0;  // opened beyond those that are open from the start
    int xp_bonus = 0;
    int time_bonus = 0;
    int coin_bonus = 0;

    static int GetOreItemId();
    static int GetHammerItemId();
    static int GetShovelItemId();
    Map<int, int> GetUpgradeRequiredItemCosts() const;  // item to count
};

class FoodFunctionUpgradeHolder : public BaseHolder<FoodFunctionUpgradeHolder, FoodFunctionUpgrade> {
public:
    bool IsMaxGrade(int nextGrade) const { return !FindById(nextGrade); }
    int GetRequiredSlotCount(int grade) const { return FindById(grade)->required_slot_count; }
    bool IsUpgradeRequiredNumberOfSlots(int grade, int kitchenSlot) const;
    int GetXpBonus(int grade) const { return FindById(grade)->xp_bonus; }
    int GetTimeBonus(int grade) const { return FindById(grade)->time_bonus; }
    int GetCoinBonus(int grade) const { return FindById(grade)->coin_bonus; }
    int GetXpBonusSum(int grade) const { return Sum(&FoodFunctionUpgrade::xp_bonus, grade); }
    int GetTimeBonusSum(int grade) const { return Sum(&FoodFunctionUpgrade::time_bonus, grade); }
    int GetCoinBonusSum(int grade) const { return Sum(&FoodFunctionUpgrade::coin_bonus, grade); }
    int ArrengeNamberAddUpGradeDeco(int grade) const { return FindById(grade)->id / 5; }  // unused

private:
    void AfterLoadProcess() override;
    int Sum(int FoodFunctionUpgrade::*bonus, int grade) const;
};
