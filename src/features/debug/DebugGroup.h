#pragma once

#include "engine/scene/Component.h"

class Toggle;

// Tools at the end of the menu page, to look into the running game.
class DebugGroup : public Component {
public:
    Handle<Toggle> fpsToggle, stopFarmActionsToggle;

    void ShowFrameRate(bool on);
    void StopFarmActionAPI(bool enabled);  // while enabled, farm actions wait; they are sent afterwards
    void GiveAllDresses();                 // on this device only
    // Shows the shop as if the store were ready.
    void ForceIapInitializedAndRefreshShop();
    void AddServerDeltaTime();  // moves the game's clock forward by 5 seconds
    void SyncNow();             // asks the server for news, as the game does from time to time
    void UnlockAlbumCards();    // on this device only
    void ShowAllStories();      // lists all stories, told or not; they show their texts only
    void ShowAllHelps();        // lists them by the keys of their titles
    void NotifySoon();          // a device notification after 10 seconds, if the game is out of sight by then

    void OnStarted() override;
};
