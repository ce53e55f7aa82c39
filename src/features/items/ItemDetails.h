#pragma once

#include "features/items/IconDetails.h"

// The bubble that tells where an item comes from.
class ItemDetails : public IconDetails {
public:
    Handle<UiItemIcon> itemIcon;
    Handle<Object> clock;
    Handle<Text> productionBaseText;

    void SetUp(const UiItemIcon& icon) override;
};
