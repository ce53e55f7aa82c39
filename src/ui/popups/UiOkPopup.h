#pragma once

#include "engine/base/Action.h"
#include "ui/popups/UiDialog.h"

class UiButton;

// The dialog with one button that the whole game uses for messages.
class UiOkPopup : public UiDialog {
public:
    Handle<UiButton> btnOk;
    Handle<Text> okButtonText;

    void SetUp(const Action<>& callback);  // `callback` is called when the popup closes, in whatever way
    void SetButtonText(const std::string& text) { SetLabel(okButtonText, text); }
    void Close();
};
