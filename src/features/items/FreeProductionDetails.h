#pragma once

#include <cstdint>

#include "features/items/IconDetails.h"

// What animals and trees give, and, over a tree, how long its fruit still needs.
class FreeProductionDetails : public IconDetails {
public:
    Handle<UiItemIcon> itemIcon;
    Handle<Object> harvest;  // around the next two
    Handle<UiTextTime> countDownTimeText;
    Handle<Object> canHarvestMesText;
    float heightWithHarvest = 232;

    void SetUp(const UiItemIcon& icon) override;
    void OnUpdate() override;

private:
    std::int64_t harvestTime = 0;
};
