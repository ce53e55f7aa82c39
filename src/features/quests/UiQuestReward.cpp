#include "features/quests/UiQuestReward.h"

#include "app/SpriteDirectory.h"
#include "core/Rarity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/QuestHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiQuestReward, Component)
FIELDS(UiQuestReward, normalParent, completeParent, txtRewardNormal, txtQuestPointsNormal, txtRewardComplete,
       txtQuestPointsComplete, txtOverride)

// For a decoration: its rarity, if that is promised, or else the count.
static std::string wordsFor(const Quest& quest) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int rarity = quest.reward_rarity_promise;
    return rarity < Rarity::RARE ? texts.GetText("common_number", 1)
                                 : texts.GetText("popup_quest_panel_rarity", texts.GetRarityName(rarity));
}

static UiTextCountIcon::Data rewardOf(const Quest& quest) {
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    auto [type, amount] = quest.GetRewardTypeAndAmount();
    if (type == PresentType::DECO)
        return {.countText = wordsFor(quest),
                .iconSprite = sprites.GetGroupSprite(SpriteGroupType::RARITY_ICON, 0)};
    bool isJewel = type == PresentType::JEWEL_FREE;
    return {
        .count = amount,
        .iconSprite = sprites.GetSingleSprite(isJewel ? SpriteSingleType::JEWEL : SpriteSingleType::COIN)};
}

void UiQuestReward::Init(const Quest& quest) {
    UiTextCountIcon::Data reward = rewardOf(quest);
    bool isDeco = reward.count < 0;  // it has words in place of a count
    txtRewardNormal->Init(reward);
    txtRewardNormal->txtPrice->object.show(!isDeco);
    txtRewardComplete->Init(reward);
    txtOverride->object.show(isDeco);
    txtOverride->text = wordsFor(quest);
    std::string points = LocalizeHolder::INSTANCE->GetText("common_number_plus", quest.reward_point);
    txtQuestPointsNormal->SetCount(points);
    txtQuestPointsComplete->SetCount(points);
}

void UiQuestReward::SetCompleteState(bool isComplete) {
    normalParent->show(!isComplete);
    completeParent->show(isComplete);
}
