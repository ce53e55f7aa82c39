#pragma once

#include "features/production/FarmRowItem.h"

class Text;

// A seed for the secret garden, with how many the player has.
class SeedItemIcon : public FarmRowItem {
public:
    Handle<Text> countText;

    void SetUp(int itemId);
    int ItemId() const;
    void RefreshCount();
};
