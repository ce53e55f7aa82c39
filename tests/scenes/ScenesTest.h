#pragma once

#include "ServerTest.h"
#include "ui/popups/PopupManager.h"

void openScenesContent();  // once for all tests, with a hidden window

// The title's popups, with the real server behind them.
class ScenesTest : public ServerTest {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;
    void TearDown() override;

    static void Shoot(const std::string& name);  // keeps a picture of the scene as build/shots/NAME.png
    Handle<PopupManager> popups;
};
