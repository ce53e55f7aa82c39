#pragma once

#include "features/production/FarmRow.h"

class TreeBasket;
class TreeDecoObject;

// The baskets for a tree, one for each fruit that its forms bear. Carried over trees, a basket fills; a tree
// that bears something else changes its form first.
class UiTreeHarvest : public FarmRow {
public:
    Handle<TreeBasket> basketTemplate;
    Handle<Object> baskets, switchingButton;

    void SetUp(const Handle<DecoObject>& deco) override;
    void OnSwitchingMoveDeco();  // begins to move the tree: then its form can be chosen

    // Fruit-bearing forms of the tree that the player may grow.
    static List<int> LooksOf(const DecoObject& tree);

protected:
    bool Use(FarmRowItem& item, const Handle<DecoObject>& deco) override;

private:
    Handle<TreeDecoObject> ChangeLook(const Handle<TreeDecoObject>& tree, const TreeBasket& basket);
    bool Harvest(TreeDecoObject& tree);
    int harvestCount = 0;
};
