#pragma once

#include <string>

#include "engine/base/Color.h"
#include "features/items/IconDetails.h"

class UiProductionMaterialInfo;

// The bubble of a recipe: its time and materials, or the level that unlocks it.
class ProductionDetails : public IconDetails {
public:
    Handle<Object> clock, materials;
    Handle<Text> lockText;
    Handle<UiProductionMaterialInfo> materialTemplate;
    Handle<Object> eventGroup;  // the points that a festival gives for making the item
    Handle<Text> eventPointText;
    Color bonusColor;
    float lockedHeight = 150, heightWithEvent = 364;

    void SetUp(const UiItemIcon& icon) override;

private:
    void ShowEventPoints(const ProductionItem& item);
    void ShowLock(const std::string& why);
};
