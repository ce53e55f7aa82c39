#pragma once

#include "engine/scene/Component.h"

class Text;
class TextField;
class Toggle;

// Starts any story or talk by its number, also one that was told already.
class DebugEventTalkPopup : public Component {
public:
    Handle<TextField> input;
    Handle<Toggle> toggleCharaTalk;  // off: a story
    Handle<Text> txtError;

    void OnBtnStart();

    void OnStarted() override;

private:
    void ShowError(const std::string& text);
    void HideError();
    void StartEvent();
    void StartCharaTalk();
    int id = 0;
};
