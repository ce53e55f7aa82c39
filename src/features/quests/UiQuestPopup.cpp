#include "features/quests/UiQuestPopup.h"

#include <algorithm>

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/QuestEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/quests/QuestManager.h"
#include "features/quests/UiAdQuestPanel.h"
#include "features/quests/UiQuestPanel.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(UiQuestPopup, Component)
FIELDS(UiQuestPopup, imgPresent, txtPresentName, txtQuestPointsTotal, questMoveIconDest, panelsParent,
       questPanels, adQuestPanelTemplate)

void UiQuestPopup::Init() {
    InitPanels();
    InitQuestPresentArea();
    InitAdQuestPanels(false);
    start(KeepFresh());
}

void UiQuestPopup::InitPanels() {
    for (int place = 0; place < questPanels.size(); ++place)
        questPanels[place]->Init(UserDataManager::FindQuestDataByIndex(place));
}

// ---- The box
void UiQuestPopup::InitQuestPresentArea() {
    int box = UserDataManager::GetQuestBoxId();
    imgPresent->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PRESENT_BOX, box);
    txtPresentName->text = LocalizeHolder::INSTANCE->GetBoxName(box);
    uiQuestPoints = UserDataManager::GetQuestPoints();
    uiQuestPointsTotal = UserDataManager::GetTotalQuestPoints();
    ShowPoints();
}
void UiQuestPopup::ShowPoints() {
    txtQuestPointsTotal->SetCountTotal(float(uiQuestPoints), uiQuestPointsTotal);
}
void UiQuestPopup::AddQuestPoints(int points, bool isFull) {
    uiQuestPoints =
        isFull ? uiQuestPointsTotal : std::min(uiQuestPoints + points, UserDataManager::GetQuestPoints());
    ShowPoints();
}

// ---- Videos
void UiQuestPopup::InitAdQuestPanels(bool areNew) {
    List<Ref<QuestData>> open = UserDataManager::GetAvailableRewardQuestInstances();
    if (!open || !QuestManager::HasVideoStock()) return;
    for (const Ref<QuestData>& quest : open) {
        auto isOf = [&](const Handle<UiAdQuestPanel>& panel) { return panel->QuestId() == quest->id; };
        if (adQuestPanels.find(isOf)) continue;
        auto panel = adQuestPanels.add(instantiate(adQuestPanelTemplate, panelsParent));
        panel->Init(quest->id, areNew);
        panel->OnBtnWatchAd.add({this, [this](int id) { OnBtnWatchQuestVideo.raise(id); }});
    }
}

Routine UiQuestPopup::KeepFresh() {
    for (;;) {
        co_await seconds(0.5f);
        InitAdQuestPanels(true);
        for (auto& panel : adQuestPanels) panel->Refresh();
        for (auto& panel : questPanels) panel->OpenInTime();
    }
}
