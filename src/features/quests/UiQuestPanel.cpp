#include "features/quests/UiQuestPanel.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/records/QuestEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/QuestHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/items/TimeShortenButton.h"
#include "features/quests/QuestWords.h"
#include "features/quests/UiQuestReward.h"
#include "ui/texts/UiTextCountTotal.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiQuestPanel, Component)
FIELDS(UiQuestPanel, normalParent, waitingParent, btnTrash, btnCollect, paper, questSymbolImage,
       paperUnderWay, paperDone, txtTitle, txtBody, totalProgress, questReward, uiTextTimeProgress,
       timeShortenButton)
HANDLERS(UiQuestPanel, Trash, Collect)

void UiQuestPanel::Trash() { OnBtnTrash.raise(quest->index); }
void UiQuestPanel::Collect() { OnBtnCollect.raise(quest->index); }

// The wait is shown up to a second longer than needed, since the server's clock may be a little behind. A
// quest without a wait never shows one: its button could get a tap that was meant for "Collect".
bool UiQuestPanel::IsWaiting() const {
    return quest->unlockEndTime > quest->unlockStartTime &&
           (quest->unlockEndTime - CommonUtil::DeviceTime()) / 1000 >= 0;
}

void UiQuestPanel::Init(const Ref<QuestData>& toShow) {
    quest = toShow;
    Ref<Quest> row = quest ? QuestHolder::INSTANCE->FindById(quest->id) : nullptr;
    if (quest && !row) logWarning("there is no quest " + std::to_string(quest->id));
    if (!row) quest = nullptr;
    object.show(bool(quest));
    if (!quest) return;
    bool isWaiting = IsWaiting();
    normalParent->show(!isWaiting);
    waitingParent->show(isWaiting);
    if (isWaiting)
        ShowWait();
    else
        ShowQuest(*row);
}

void UiQuestPanel::OpenInTime() {
    if (quest && waitingParent->shown() && !IsWaiting()) Init(quest);
}

void UiQuestPanel::ShowQuest(const Quest& row) {
    bool isDone = quest->progress >= row.required_num;
    paper->sprite = isDone ? paperDone : paperUnderWay;
    questSymbolImage->sprite = QuestWords::Symbol(row);
    txtTitle->text = LocalizeHolder::INSTANCE->GetQuestName(row.id);
    txtBody->text = QuestWords::Goal(row);
    txtBody->object.show(!isDone);
    totalProgress->SetCountTotal(float(std::min(quest->progress, row.required_num)), row.required_num);
    questReward->Init(row);
    questReward->SetCompleteState(isDone);
    btnTrash->show(!isDone);
    btnCollect->show(isDone);
}

void UiQuestPanel::ShowWait() {
    paper->sprite = paperUnderWay;
    uiTextTimeProgress->StartProgress(quest->unlockStartTime, quest->unlockEndTime);
    TimeShorten::InitData wait;
    wait.shortenData.unlockTime = quest->unlockEndTime;
    wait.shortenData.SetUnlocked = {
        this, [this](int, std::int64_t paidAt, int) { SetUnlocked.raise(quest->index, paidAt); }};
    timeShortenButton->Init(wait);
}
