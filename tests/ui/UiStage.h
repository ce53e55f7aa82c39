#pragma once

#include "TestScreen.h"
#include "core/records/Lang.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "ui/popups/PopupManager.h"

// A scene with popups and the game's texts.
class UiStage : public testing::Test, protected TestScreen {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;
    void TearDown() override;

    static void Speak(Lang lang);
    static void Press(Handle<Object> what);  // with the mouse, in its middle, and lets go
    static void PressBack();
    Handle<PopupManager> popups;
};
