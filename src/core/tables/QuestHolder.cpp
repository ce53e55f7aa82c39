#include "core/tables/QuestHolder.h"

#include "engine/base/Fields.h"

FIELDS(Quest, id, type, random_quest, required_id, required_num, unlock_lv, reward_point, reward_coin,
       reward_jewel, reward_rarity_promise, enabled)
FIELDS(QuestHolder, rows)

Quest::Reward Quest::GetRewardTypeAndAmount(int jewel, int coin) {
    if (jewel > 0) return {PresentType::JEWEL_FREE, jewel};
    if (coin > 0) return {PresentType::COIN, coin};
    return {PresentType::DECO, 0};  // the server says which and how many
}

Ref<Quest> QuestHolder::FindById(int id) {
    int position = positions.get(id, -1);
    if (position < 0) return nullptr;
    SwapWithTop(position);
    return rows[0];
}

void QuestHolder::SwapWithTop(int position) {
    if (!position) return;
    Ref<Quest> quest = rows[position], top = rows[0];
    rows[0] = quest;
    rows[position] = top;
    positions.set(quest->id, 0);
    if (positions.get(top->id) == 0) positions.set(top->id, position);
}

List<Ref<Quest>> QuestHolder::FindRandomQuestsByMaxLevel(int level) const {
    List<Ref<Quest>> quests;
    for (const Ref<Quest>& quest : rows)
        if (quest->random_quest && quest->unlock_lv <= level) quests.add(quest);
    return quests;
}

List<int> QuestHolder::FindIdsOfRewardVideoQuests() const {
    List<int> ids;
    for (const Ref<Quest>& quest : rows)
        if (quest->type == QuestType::REWARD_VIDEO) ids.add(quest->id);
    ids.sort([](int a, int b) { return a < b; });
    return ids;
}

void QuestHolder::AfterLoadProcess() {
    KeepRows([](const Quest& quest) { return quest.enabled; });
    SortRows(&Quest::id);
    positions = {};
    for (int i = rows.size(); i-- > 0;) positions.set(rows[i]->id, i);
}
