#pragma once

#include "farm/panels/DecoPanel.h"

class Image;

// A bubble over a ripe tree: a tap on the fruit harvests it.
class TreeHarvestPanel : public DecoPanel {
public:
    Handle<Image> fruit;

    void SetUp(const Handle<DecoObject>& deco) override;
    void Harvest();
    void OnLateUpdate() override;

private:
    Handle<DecoObject> tree;
};
