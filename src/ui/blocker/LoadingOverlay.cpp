#include "ui/blocker/LoadingOverlay.h"

#include <algorithm>

#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/records/CardEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Text.h"
#include "ui/blocker/LoadingCardWindow.h"
#include "ui/controls/UiGauge.h"
#include "ui/texts/UiTextPercentage.h"

COMPONENT(LoadingOverlay, Component)
FIELDS(LoadingOverlay, progressUpdateSpeed, txtLoading, textPercentage, gauge, cardWindow)

void LoadingOverlay::OnEnabled() {
    txtLoading->text = LocalizeHolder::INSTANCE->GetText("loading_mes");
    SetProgressMeterActive(isLoading);
    cardWindow->object.show(isLoading);
    ShowProgress(0);
}

void LoadingOverlay::OnDisabled() { isLoading = false; }

void LoadingOverlay::Init() {
    SetProgressMeterActive(true);
    cardWindow->object.show();
    ShowNextCard();
    isLoading = true;
    targetProgress = 0;
    ShowProgress(0);
}

void LoadingOverlay::SetProgressMeterActive(bool active) {
    textPercentage->object.show(active);
    gauge->object.show(active);
}

void LoadingOverlay::ShowProgress(float progress) {
    shownProgress = progress;
    textPercentage->SetPercentage(progress);
}

void LoadingOverlay::OnUpdate() {
    if (!isLoading) return;
    if (shownProgress >= 1)
        isLoading = false;
    else if (shownProgress < targetProgress)
        ShowProgress(std::min(shownProgress + progressUpdateSpeed * frame.seconds, targetProgress));
}

// The device remembers which card was shown last. The first time it is the second card, if there is one.
void LoadingOverlay::ShowNextCard() {
    List<int> cards;
    if (GameData::INSTANCE->cardList) cards = GameData::INSTANCE->cardList->ownCards;
    if (!cards.size()) return cardWindow->ShowOriginalCard();
    int& index = GameData::INSTANCE->localSaveData->loadingCardIndex;
    int last = index == -1 && cards.size() > 1 ? 0 : index;
    index = (last + 1) % cards.size();
    SaveDataManager::SaveLocalData();
    cardWindow->ShowCard(cards[index]);
}
