#pragma once

#include <gtest/gtest.h>

#include "core/records/Lang.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "ui/popups/PopupManager.h"

// A scene with popups, the game's texts, pictures and templates, and a window that nobody sees. What goes
// wrong without a word fails the test: whatever is complained of in the log, like a click that throws.
class UiStage : public testing::Test {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;
    void TearDown() override;

    static void Speak(Lang lang);
    static void Shoot(const std::string& name);  // keeps a picture of the scene as build/shots/NAME.png
    static void Press(Handle<Object> what);      // with the mouse, in its middle, and lets go
    static void PressBack();
    static bool Complained(const std::string& part);  // takes such a line out of the log's complaints
    Handle<PopupManager> popups;

private:
    static inline List<std::string> complaints;
};
