#pragma once

#include "ServerTest.h"
#include "TestScreen.h"
#include "engine/robot/Eye.h"  // findSeen, shownText and other looks at the screen
#include "engine/scene/Templates.h"
#include "ui/popups/PopupManager.h"

// The whole game as its player has it: the main scene with the farm, its pages and popups, every service, and
// the real server behind it. Counts that game and server see differently fail the test.
class GameStage : public ServerTest, protected TestScreen {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void TearDown() override;

    // Enters the main scene as a new player, who begins as server/Beginning.h tells: R"({"level": 12})".
    void Open(const std::string& beginning = "{}", Lang language = Lang::EN);
    void OpenAgain();  // leaves the main scene and comes back, as the same player
    void Restart();    // starts the game anew and enters the main scene, as the same player

    virtual void Run(float seconds);  // lets the game and its server work for that long
    // Runs until the condition is true, for up to ten seconds of the game's time. False if it never was.
    template <class F>
    bool WaitFor(F condition) {
        for (int i = 0; i < 600 && !condition(); ++i) Run(1 / 60.f);
        return condition();
    }

    // Objects are named by their paths, as in robot scripts: "UiOkPopup/Ok". What can't be touched fails the
    // test.
    void Tap(const std::string& path);
    void Tap(Vec2 at);  // a place on the screen, from its lower left corner
    void Drag(const std::string& from, const std::string& to, float seconds = 0.5f);
    void Drag(Vec2 from, Vec2 to, float seconds = 0.5f);
    void PressBack();
    Handle<Object> See(const std::string& path);  // fails if it isn't there

    static void Shoot(const std::string& name);  // draws the next frame into build/shots/NAME.png

    Handle<PopupManager> popups;

private:
    void EnterMainScene();
};
