#pragma once

#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "farm/grid/GridController.h"

// A new player's farm with the game's own tables and pictures, in a window that nobody sees.
class FarmStage : public testing::Test {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;  // the player's state; the farm isn't built yet
    void TearDown() override;

    GridController& Build();  // and lets it settle
    void Place(int decoId, int x, int y);
    void Look(Vec2 at, float halfHeight);
    void Shoot(const std::string& name);  // keeps what is seen as build/shots/NAME.png

    static bool Complained(const std::string& part);  // takes such a line out of the log's complaints

    static inline List<std::string> complaints;  // one that is left fails the test
    Handle<GridController> grid;
    Handle<Camera> camera;
};
