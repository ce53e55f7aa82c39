#pragma once

#include "core/tables/BaseHolder.h"

// What it takes to reach a player level and what the level brings. Experience counts from 0 within each
// level.
struct Level {
    int id = 0;
    bool enabled = false;
    int xp = 0;              // from the level before to this one
    int order_item_min = 0;  // pieces of each kind of goods in an order
    int order_item_max = 0;
    int order_item_type = 0;  // the most kinds of goods in an order
    int order_store_num = 0;  // orders on offer
    int lvup_jewel = 0;
    int lvup_field = 0;  // crop fields; without any, lvup_deco is given
    int lvup_deco = 0;
    int lvup_profile_icon = 0;
    int lottery_ex_coin = 0;        // per mille more coins in present boxes
    int lottery_ex_deco = 0;        // nothing reads it
    int event_script_group_id = 0;  // plays when the level is reached

    struct DecoGift {
        int id = 0, count = 0;
    };
    DecoGift GivenDeco() const;  // fields, or what can be built from now on; trees come by threes
};

class LevelHolder : public BaseHolder<LevelHolder, Level> {
public:
    int LevelDataCount() const { return rows.size(); }
    int CalcXpFromLevelToMax(int level) const { return xpToMax.get(level); }  // the level's own included
    List<int> GetLevelEventScriptIdsUpTo(int level) const;
    List<int> GetLevelUpDeco(int level) const;             // of this level and lower ones, the highest first
    List<int> GetLevelUpDecoExceedLevel(int level) const;  // of higher levels, the lowest first
    Ref<Level> FindByLevelUpDecoId(int decoId) const { return decoLevels.get(decoId); }
    int maxLevel = 0;

private:
    void AfterLoadProcess() override;
    Map<int, int> xpToMax;
    Map<int, Ref<Level>> decoLevels;
};
