#pragma once

#include "features/items/IconDetails.h"

class UiProductionMaterialInfo;

// A recipe: its time and materials, or the level that it waits for.
class ProductionDetails : public IconDetails {
public:
    Handle<Object> clock, materials;
    Handle<Text> lockText;
    Handle<UiProductionMaterialInfo> materialTemplate;
    float lockedHeight = 150;

    void SetUp(const UiItemIcon& icon) override;

private:
    void ShowLock(const std::string& why);
};
