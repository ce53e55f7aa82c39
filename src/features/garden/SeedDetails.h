#pragma once

#include "features/items/IconDetails.h"

// What a seed is, over it while it is held.
class SeedDetails : public IconDetails {
public:
    Handle<Text> descriptionText;
    void SetUp(const UiItemIcon& icon) override;
    void OnUiItemCountChange() override;
};
