#pragma once

#include "features/production/FarmRow.h"

class CropDecoObject;
class SeedIcon;
class UiRowPages;
struct ProductionItem;

// What can be planted in the touched field, six packets at a time. Most have a price for each field.
class UiCropPlant : public FarmRow {
public:
    Handle<SeedIcon> seedTemplate;
    Handle<UiRowPages> seeds;

    void SetUp(const Handle<DecoObject>& deco) override;
    void OnLevelChange();

protected:
    bool Use(FarmRowItem& item, const Handle<DecoObject>& deco) override;
    Handle<DecoObject> StillNeededBy() const override;
    bool IsBusy() const override;

private:
    void AddSeeds();
    static bool CreateCrop(const Handle<CropDecoObject>& field, const Ref<ProductionItem>& seed);
};
