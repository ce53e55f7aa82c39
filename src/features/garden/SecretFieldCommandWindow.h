#pragma once

#include "engine/scene/Component.h"

class GardenCost;
class SecretField;
class Text;
class UiButton;
class UiSecretFieldPopup;

// The commands over the bed of a growing flower: look at the flower, talk to it, care for it, or watch a
// video to make it grow sooner. Talking and caring are limited to a number of actions a day.
class SecretFieldCommandWindow : public Component {
public:
    Handle<UiSecretFieldPopup> parentSecretFieldPopup;
    Handle<Text> actionCountResetText, remainingActionCountText;
    Handle<UiButton> talkToButton, takeCareButton, watchVideoButton;
    Handle<Text> takeCareButtonText, takeCareCostText;
    Handle<Object> takeCareActionCost;
    Handle<GardenCost> takeCareConfirmationDialogContentTemplate;

    void Show(const Handle<SecretField>& field);

    void OnObserveButtonClicked();
    void OnTalkButtonClicked();
    void OnTakeCareButtonClicked();
    void OnWatchVideoButtonClicked();
    void OnActionReloadHelpButtonClicked();

    void OnCreated() override;
    void OnUpdate() override { ShowTimeUntilReload(); }

private:
    void ShowTimeUntilReload();
    void FitVideoButton(bool isOffered);
    void Close();
    Handle<SecretField> commandTargetSecretField;
    std::int64_t reloadAt = 0;
    Vec2 fullSize;
};
