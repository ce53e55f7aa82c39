#include "features/quests/UiAdQuestPanel.h"

#include <algorithm>

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/QuestEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/QuestHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Tween.h"
#include "features/quests/QuestManager.h"
#include "ui/layout/UiOneOf.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiAdQuestPanel, Component)
FIELDS(UiAdQuestPanel, row, state, txtCountReward, txtCountQuestPoints, msgWaiting)
HANDLERS(UiAdQuestPanel, Watch)

void UiAdQuestPanel::Init(int id, bool isNew) {
    questId = id;
    Ref<Quest> quest = QuestHolder::INSTANCE->FindById(questId);
    auto [type, amount] = quest->GetRewardTypeAndAmount();
    bool isJewel = type == PresentType::JEWEL_FREE;
    txtCountReward->SetSprite(SpriteDirectory::Instance()->GetSingleSprite(isJewel ? SpriteSingleType::JEWEL
                                                                                   : SpriteSingleType::COIN));
    txtCountReward->SetCount(amount);
    txtCountQuestPoints->object.show(quest->reward_point > 0);
    txtCountQuestPoints->SetCount(
        LocalizeHolder::INSTANCE->GetText("common_number_plus", quest->reward_point));
    Refresh();
    SlideIn(isNew);
}

// The row comes from beyond the screen's edge; for a new panel, the popup makes room first.
void UiAdQuestPanel::SlideIn(bool isNew) {
    constexpr float SECONDS = 0.5f, BEYOND = 720;
    row->position.x += BEYOND;
    Tween sliding = tween();
    if (isNew) {
        float height = object.size.y;
        object.size.y = 0;
        sliding.to(object, &Object::size, onlyY(height), SECONDS).ease(Ease::OutCubic);
    }
    sliding.to(row, &Object::position, onlyX(row->position.x - BEYOND), SECONDS).ease(Ease::OutCubic);
}

void UiAdQuestPanel::Refresh() {
    if (UserDataManager::IsAvailableVideoQuest(questId))
        return state->Show(QuestManager::HasVideoStock() ? "Normal" : "MsgNoStock");
    state->Show("MsgWaiting");
    Ref<QuestData> quest = UserDataManager::FindRewardVideoQuestData(questId);
    std::int64_t rest = quest ? quest->watchCountRefreshedAt - CommonUtil::DeviceTime() : 0;
    std::int64_t minutes = std::max<std::int64_t>(rest / 60000, 0);
    msgWaiting->text = LocalizeHolder::INSTANCE->GetText("popup_quest_reward_video_waiting",
                                                         int(minutes / 60), int(minutes % 60));
}
