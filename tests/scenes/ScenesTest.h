#pragma once

#include "ServerTest.h"
#include "ui/popups/PopupManager.h"

void openScenesContent();  // opens a hidden window, and loads the content once for all tests

// A main scene that has only popups, with the real server behind them.
class ScenesTest : public ServerTest {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;
    void TearDown() override;

    static void Shoot(const std::string& name);  // keeps a picture of the scene as build/shots/NAME.png
    Handle<PopupManager> popups;
};
