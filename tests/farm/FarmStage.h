#pragma once

#include "TestScreen.h"
#include "engine/draw/Camera.h"
#include "farm/grid/GridController.h"

// A new player's farm with the game's own tables.
class FarmStage : public testing::Test, protected TestScreen {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;  // the player's state; the farm isn't built yet
    void TearDown() override;

    GridController& Build();  // builds the farm, and runs some frames
    void Place(int decoId, int x, int y);
    void Look(Vec2 at, float halfHeight);

    Handle<GridController> grid;
    Handle<Camera> camera;
};
