#pragma once

#include "features/production/FarmRowItem.h"

class Image;
class UiTextCountIcon;
struct ProductionItem;

// A packet of seeds with what a field of them costs. What the player can't grow yet is pale and names its
// level.
class SeedIcon : public FarmRowItem {
public:
    Handle<Image> packet;
    Handle<Object> lock;
    Handle<UiTextCountIcon> price;

    void SetUp(const Ref<ProductionItem>& of);
    void Refresh();  // after the player's level has changed
    const Ref<ProductionItem>& Seed() const { return seed; }
    bool IsUsable() const override;

private:
    Ref<ProductionItem> seed;
};
