#pragma once

#include "engine/base/Handle.h"
#include "net/services/FarmGrid.h"

class GridController;

// Lets the layers below finish what grows on the player's farm.
class ShownFarm : public FarmGrid {
public:
    explicit ShownFarm(Handle<GridController> of) : grid(of) {}
    void RipenCrops() override;
    void RipenTrees() override;

private:
    Handle<GridController> grid;
};
