#pragma once

#include "engine/base/Action.h"
#include "ui/popups/UiDialog.h"

class UiButton;

// The dialog with one button that the whole game uses for messages.
class UiOkPopup : public UiDialog {
public:
    Handle<UiButton> btnOk;
    Handle<Text> okButtonText;

    void SetUp(const Action<>& callback);  // called when it closes, by its button or by the back key
    void SetButtonText(const std::string& text) { SetLabel(okButtonText, text); }
    void Close();
};
