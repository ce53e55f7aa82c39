#pragma once

#include "app/UserIdFormatter.h"
#include "engine/scene/Routine.h"
#include "net/ServerReply.h"

class Text;

// The title. A tap goes the whole way to the farm: which of this device's farms it is, or a new user, a
// session, the login, the notice page, the main scene. A step that fails ends the way, and the next tap
// begins it anew.
class TitleScene : public Component {
public:
    static constexpr const char* BLOCKLAYER_KEY_MAINSCENELOAD = "loadingMainScene";

    Handle<Object> logoImage;  // grows upwards by what the device's notch covers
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
    Routine Take(ServerReply step);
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
    bool failed = false;
};
