#pragma once

#include "engine/scene/Component.h"

class Text;

// The title. A tap goes the whole way to the farm: a user if this device has none, a session, the login, the
// notice page, the main scene. A step that fails ends the way, and the next tap begins it anew.
class TitleScene : public Component {
public:
    static constexpr const char* BLOCKLAYER_KEY_MAINSCENELOAD = "loadingMainScene";

    Handle<Text> userIdTextArea, versionTextArea;

    void OnStarted() override;
    void OnUpdate() override;
    void OnClick();
    void OnBackButton();  // asks whether to leave the game

private:
    void UpdateUserId();
    Routine LoginAndLoadScene();
    Routine LoadMainScene();
    void Login();
    void Fail();

    bool failed = false;
};
