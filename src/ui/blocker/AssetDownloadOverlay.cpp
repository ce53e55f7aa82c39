#include "ui/blocker/AssetDownloadOverlay.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/texts/UiTextPercentage.h"

COMPONENT(AssetDownloadOverlay, Component)
FIELDS(AssetDownloadOverlay, txtDisplayLocalizeKey, txtDisplay, textPercentage)

void AssetDownloadOverlay::OnEnabled() {
    ShowProgress(0);
    txtDisplay->text = LocalizeHolder::INSTANCE->GetText(txtDisplayLocalizeKey);
}

void AssetDownloadOverlay::OnDisabled() { isLoading = false; }

void AssetDownloadOverlay::Init(const Action<>& onProgressComplete) {
    isLoading = true;
    targetProgress = 0;
    ShowProgress(0);
    OnProgressComplete = onProgressComplete;
}

void AssetDownloadOverlay::ShowProgress(float progress) {
    shownProgress = progress;
    textPercentage->SetPercentage(progress);
}

void AssetDownloadOverlay::OnUpdate() {
    if (!isLoading) return;
    if (targetProgress <= 1) return ShowProgress(targetProgress);
    isLoading = false;
    OnProgressComplete();
}
