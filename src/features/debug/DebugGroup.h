#pragma once

#include "engine/scene/Component.h"

class Toggle;

// Below the menu page: what makes the running game easier to look into.
class DebugGroup : public Component {
public:
    Handle<Toggle> fpsToggle, stopFarmActionsToggle;

    void ShowFrameRate(bool on);
    void StopFarmActionAPI(bool enabled);  // what is done on the farm waits, and is sent once this is off
    void GiveAllDresses();                 // on this device; the server doesn't hear of it
    void ForceIapInitializedAndRefreshShop();
    void AddServerDeltaTime();  // the game's clock goes on by 5 seconds
    void SyncNow();             // the server is asked for news, which the game does now and then
    void UnlockAlbumCards();    // on this device, as well
    void ShowAllStories();      // only their words, told or not
    void ShowAllHelps();        // by the keys of their titles
    void NotifySoon();          // as the device does while the game is away

    void OnStarted() override;
};
