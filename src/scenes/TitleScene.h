#pragma once

#include "app/UserIdFormatter.h"
#include "engine/scene/Routine.h"
#include "net/ServerReply.h"

class Text;

// The title. A tap leads to the farm in several steps: find this device's farm on the server or create a new
// user, open a session, download what is missing, log in, load the main scene. If a step fails, the player
// stays at the title, and the next tap begins with the first step.
class TitleScene : public Component {
public:
    static constexpr const char* BLOCKLAYER_KEY_MAINSCENELOAD = "loadingMainScene";

    // Its height grows by that of the device's notch, so that the lettering at its lower edge stands below
    // the notch.
    Handle<Object> logoImage;
    Handle<Object> curtain;  // the logo, which fades into the title when the game begins
    Handle<Text> userIdTextArea, versionTextArea;
    UserIdFormatter userIdTextFormatter;

    void SetUserID(int userId);
    void OnClick();
    void OnBackButton();  // asks whether to leave the game
    void ShowForTroubledPopup();

    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    static void OpenRedirect();
    void UpdateLogoImagePos();
    void UpdateUserId();

    Routine LoginAndLoadScene(bool beginsNewFarm);
    Routine Take(ServerReply step);  // waits for its answer; a failure keeps the player at the title
    void OfferNewFarm();
    void TellOfLostPlayer();
    static bool MayBeNew();
    Routine DownloadAssets();
    Routine Login();
    Routine TellTutorialsEnd();
    Routine LoadMainScene();
    void Fail(int status, int errorCode);

    float logoImageBaseHeight = 0;
    Routine entering;
    ServerReply notice;  // when the notice page last changed
    bool failed = false;
};
