#pragma once

#include "engine/base/Action.h"
#include "ui/UiDialog.h"

class UiButton;

// The dialog that asks. The back key closes it without an answer, unless told otherwise.
class UiYesNoPopup : public UiDialog {
public:
    Handle<Text> m_yesButtonText, m_noButtonText;
    Handle<UiButton> yesButton, noButton;

    void SetUp(const Action<>& yes, const Action<>& no);
    void SetButtonText(const std::string& yes, const std::string& no);
    void SetYesButtonText(const std::string& text) { SetLabel(m_yesButtonText, text); }
    void SetNoButtonText(const std::string& text) { SetLabel(m_noButtonText, text); }
    void SetButtonTextFromKey(const std::string& yesKey, const std::string& noKey);
    void SetYesButtonTextFromKey(const std::string& key);
    void SetNoButtonTextFromKey(const std::string& key);
    void OverrideOnBackCloseByThisYesNoPopup();  // the back key says no
    Handle<UiPopupScript> PopupScript() const { return mBasePopup; }

    void OnClickOK();
    void Close();

private:
    void Answer(const Action<>& callback);
    Action<> mYesCallback, mNoCallback;
};
