#pragma once

#include "core/records/PresentType.h"
#include "core/records/QuestType.h"
#include "core/tables/BaseHolder.h"

// A quest: what to do how often, and what it pays.
struct Quest {
    int id = 0;
    QuestType type = QuestType::INVALID;
    bool random_quest = false;
    int required_id = 0;  // the item, category of decos, facility or customer it is about
    int required_num = 0;
    int unlock_lv = 0;
    int reward_point = 0;  // towards the quest box
    int reward_coin = 0;
    int reward_jewel = 0;
    // Without coins and jewels, it pays a deco, of at least this rarity if the player's level allows.
    int reward_rarity_promise = 0;
    bool enabled = false;

    struct Reward {
        PresentType type;
        int amount;
    };
    static Reward GetRewardTypeAndAmount(int jewel, int coin);
    Reward GetRewardTypeAndAmount() const { return GetRewardTypeAndAmount(reward_jewel, reward_coin); }
};

// Don't rely on the order of the rows: each quest that is looked up by its id changes places with the first.
class QuestHolder : public BaseHolder<QuestHolder, Quest> {
public:
    Ref<Quest> FindById(int id);
    List<Ref<Quest>> FindRandomQuestsByMaxLevel(int level) const;
    List<int> FindIdsOfRewardVideoQuests() const;

private:
    void AfterLoadProcess() override;
    void SwapWithTop(int position);
    Map<int, int> positions;
};
