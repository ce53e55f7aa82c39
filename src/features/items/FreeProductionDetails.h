#pragma once

#include <cstdint>

#include "features/items/IconDetails.h"

// The bubble for what animals and trees give; for trees also how long the fruit still needs.
class FreeProductionDetails : public IconDetails {
public:
    Handle<UiItemIcon> itemIcon;
    Handle<Object> harvest;  // parent of the next two
    Handle<UiTextTime> countDownTimeText;
    Handle<Object> canHarvestMesText;
    float heightWithHarvest = 232;

    void SetUp(const UiItemIcon& icon) override;
    void OnUpdate() override;

private:
    std::int64_t harvestTime = 0;
};
