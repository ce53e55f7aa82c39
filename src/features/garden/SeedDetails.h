#pragma once

#include "features/items/IconDetails.h"

// The bubble that describes a seed while it is held.
class SeedDetails : public IconDetails {
public:
    Handle<Text> descriptionText;
    void SetUp(const UiItemIcon& icon) override;
    void OnUiItemCountChange() override;
};
