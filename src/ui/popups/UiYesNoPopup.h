#pragma once

#include "engine/base/Action.h"
#include "ui/popups/UiDialog.h"

class UiButton;

// The dialog that asks. The back key closes it without an answer, unless told otherwise.
class UiYesNoPopup : public UiDialog {
public:
    Handle<Text> yesButtonText, noButtonText;
    Handle<UiButton> yesButton, noButton;

    void SetUp(const Action<>& yes, const Action<>& no);
    void SetButtonText(const std::string& yes, const std::string& no);
    void SetYesButtonText(const std::string& text) { SetLabel(yesButtonText, text); }
    void SetNoButtonText(const std::string& text) { SetLabel(noButtonText, text); }
    void SetButtonTextFromKey(const std::string& yesKey, const std::string& noKey);
    void SetYesButtonTextFromKey(const std::string& key);
    void SetNoButtonTextFromKey(const std::string& key);
    void OverrideOnBackCloseByThisYesNoPopup();  // the back key says no
    Handle<UiPopupScript> PopupScript() const { return basePopup; }

    void OnClickOK();
    void Close();  // says no

private:
    void Answer(const Action<>& callback);
    Action<> yesCallback, noCallback;
};
