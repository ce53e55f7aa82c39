#pragma once

#include "engine/scene/Component.h"

class LoadingCardWindow;
class Text;
class UiGauge;
class UiTextPercentage;

// What is seen while a scene is loaded: a meter that runs smoothly after its target, and one of the player's
// cards, another one each time. Until Init it shows neither.
class LoadingOverlay : public Component {
public:
    float progressUpdateSpeed = 1;  // the most that the meter, which goes to 1, fills in a second
    Handle<Text> txtLoading;
    Handle<UiTextPercentage> textPercentage;  // fills the gauge, too
    Handle<UiGauge> gauge;
    Handle<LoadingCardWindow> cardWindow;
    float targetProgress = 0;  // 0 to 1; the meter never goes back

    void Init();
    void SetTargetProgress(float target) { targetProgress = target; }
    float progress() const { return shownProgress; }
    bool loading() const { return isLoading; }  // until the meter is full

    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    void ShowProgress(float progress);
    void SetProgressMeterActive(bool active);
    void ShowNextCard();

    float shownProgress = 0;
    bool isLoading = false;
};
