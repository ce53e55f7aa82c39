#pragma once

#include "features/production/FarmRow.h"

class CropDecoObject;
class SeedIcon;
struct ProductionItem;

// What can be planted in the touched field, six packets at a time. Each field costs some coins.
class UiCropPlant : public FarmRow {
public:
    static constexpr int MAX_PAGE_ITEM_NUM = 6;
    Handle<SeedIcon> seedTemplate;
    Handle<Object> seeds, leftButton, rightButton;

    void SetUp(const Handle<DecoObject>& deco) override;
    void OnBtnRight() { Turn(1); }
    void OnBtnLeft() { Turn(-1); }
    void OnLevelChange();

protected:
    bool Use(FarmRowItem& item, const Handle<DecoObject>& deco) override;
    bool MaySink() const override;
    bool IsBusy() const override { return turning.running(); }

private:
    void AddSeeds();
    void Turn(int pages);
    void ShowPageButtons();
    float PageWidth() const;
    static bool CreateCrop(const Handle<CropDecoObject>& field, const Ref<ProductionItem>& seed);

    int page = 0, lastPage = 0;
    Tween turning;
};
