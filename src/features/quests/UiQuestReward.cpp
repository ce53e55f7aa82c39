#include "features/quests/UiQuestReward.h"

#include "app/SpriteDirectory.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/QuestHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiQuestReward, Component)
FIELDS(UiQuestReward, normalParent, completeParent, txtRewardNormal, txtQuestPointsNormal, txtRewardComplete,
       txtQuestPointsComplete, txtOverride)

static const char* rarityOf(const Quest& quest) {
    switch (quest.reward_rarity_promise) {
        case 4: return "UR";
        case 3: return "SR";
        case 2: return "R";
        default: return nullptr;  // nothing is promised
    }
}
static std::string wordsFor(const char* rarity) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    return rarity ? texts.GetText("popup_quest_panel_rarity", rarity) : texts.GetText("common_number", "1");
}

static UiTextCountIcon::Data rewardOf(const Quest& quest) {
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    auto [type, amount] = quest.GetRewardTypeAndAmount();
    if (type == PresentType::DECO)
        return {.countText = rarityOf(quest) ? rarityOf(quest) : wordsFor(nullptr),
                .iconSprite = sprites.GetGroupSprite(SpriteGroupType::RARITY_ICON, 0)};
    bool isJewel = type == PresentType::JEWEL_FREE;
    return {
        .count = amount,
        .iconSprite = sprites.GetSingleSprite(isJewel ? SpriteSingleType::JEWEL : SpriteSingleType::COIN)};
}

void UiQuestReward::Init(const Quest& quest) {
    UiTextCountIcon::Data reward = rewardOf(quest);
    bool isDeco = reward.count < 0;
    txtRewardNormal->Init(reward);
    txtRewardNormal->txtPrice->object.show(!isDeco);
    txtRewardComplete->Init(reward);
    txtOverride->object.show(isDeco);
    txtOverride->text = wordsFor(rarityOf(quest));
    std::string points = LocalizeHolder::INSTANCE->GetText("common_number_plus", quest.reward_point);
    txtQuestPointsNormal->SetCount(points);
    txtQuestPointsComplete->SetCount(points);
}

void UiQuestReward::SetCompleteState(bool isComplete) {
    normalParent->show(!isComplete);
    completeParent->show(isComplete);
}
