#pragma once

#include <gtest/gtest.h>

#include "core/records/Lang.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "ui/popups/PopupManager.h"

// A scene with popups, the game's texts, pictures and templates, and a window that nobody sees.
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
    Handle<PopupManager> popups;
};
