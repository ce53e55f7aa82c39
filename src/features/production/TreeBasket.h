#pragma once

#include "features/production/FarmRowItem.h"

class UiTextTime;
struct PlacedDeco;
struct ProductionItem;

// A basket for one kind of fruit. While the tree hasn't borne it yet, it is gray and tells how long that
// takes.
class TreeBasket : public FarmRowItem {
public:
    Handle<UiTextTime> countDownTimeText;

    void SetUp(const PlacedDeco& tree, int treeLook);
    int TreeLook() const { return look; }  // the form of the tree that bears the fruit
    const Ref<ProductionItem>& Fruit() const { return fruit; }

    bool IsUsable() const override;
    void OnUpdate() override;

private:
    void ShowRipe(bool isRipe);
    std::int64_t ripeAt = 0;
    int look = 0;
    Ref<ProductionItem> fruit;
    bool isWaiting = false;
};
