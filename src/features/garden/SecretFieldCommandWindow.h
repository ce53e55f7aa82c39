#pragma once

#include "engine/scene/Component.h"

class GardenCost;
class SecretField;
class Text;
class UiButton;
class UiSecretFieldPopup;

// What can be done for a growing flower, beside its bed: to look at it, talk to it, care for it, and call the
// sun with a video. A flower has so many actions in each of its days.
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
