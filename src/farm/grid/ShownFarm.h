#pragma once

#include "engine/base/Handle.h"
#include "net/services/FarmGrowth.h"

class GridController;

// Lets code in lower folders ripen what grows on the player's farm.
class ShownFarm : public FarmGrowth {
public:
    explicit ShownFarm(Handle<GridController> of) : grid(of) {}
    void RipenCrops() override;
    void RipenTrees() override;

private:
    Handle<GridController> grid;
};
