#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Text;
class UiTextPercentage;

// Shows how much of a download has arrived.
class AssetDownloadOverlay : public Component {
public:
    std::string txtDisplayLocalizeKey = "asset_downloading_mes";
    Handle<Text> txtDisplay;
    Handle<UiTextPercentage> textPercentage;
    float targetProgress = 0;  // 0 to 1; above 1: the download is over

    void Init(const Action<>& onProgressComplete = {});
    void SetTargetProgress(float target) { targetProgress = target; }
    float progress() const { return shownProgress; }
    bool loading() const { return isLoading; }

    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    void ShowProgress(float progress);

    Action<> OnProgressComplete;
    float shownProgress = 0;
    bool isLoading = false;
};
