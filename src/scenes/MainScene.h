#pragma once

#include "engine/scene/Routine.h"

// The scene in which the game is played. It is reached from the title and left only by GotoTitle, which is
// also the one way out of every failure.
class MainScene : public Component {
public:
    static Handle<MainScene> INSTANCE;
    Handle<Object> lastClickButton;  // nothing reads it

    static void GotoTitle();
    static void ShowSessionTimeout();  // once, until the player has answered

    // Asks the player for a review, if the store has a page for reviews and the player hasn't opened it yet.
    void RequestStoreReview();
    void OpenReviewPage();

    void OnCreated() override;
    void OnStarted() override;

private:
    static void StopMusic();
    Routine Review();
};
