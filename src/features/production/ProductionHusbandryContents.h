#pragma once

#include "features/production/ProductionPopupContents.h"

class ProductionCreateArea;
class UiProgressArea;
class UiTextCountIcon;

// The popup's body for an animal house. Each animal that is fed makes one product, all at the same time.
class ProductionHusbandryContents : public ProductionPopupContents {
public:
    Handle<Object> createArea;  // holds the animals
    Handle<ProductionCreateArea> createAreaTemplate;
    Handle<UiProgressArea> productionProgressArea;  // over the animal that was touched
    Handle<Object> facilityBuyButton;
    Handle<Image> facilityPicture;
    Handle<UiTextCountIcon> facilityPrice;

    void SetUp(const Handle<ProductionDecoObject>& its) override;
    void OnLevelChange() override;
    void OnBtnFacilityBuy();
    void OnTouch(Kind kind, Pointer& pointer) override;

protected:
    void Refresh() override;
    void CarryOver(const ProductionItemIcon& lifted, Object& place) override;
    int PiecesOfEach() const override;
    void TellCollected(const List<int>& places, const std::string& digest) override;
    void Report() override;

private:
    void ProductionStart(int slot);
    void Tell(const ProductionCreateArea& area);
    void ProgressSetup(const ProductionCreateArea& area);
    void ShortenTime(int slot, int currentJewel, std::int64_t calcTime);
    void Release();  // asks about one more animal
    void AddAnimal();
    void ShowFacilityBuyBtn();
    void FacilityBuy();
    List<int> fed;  // slots whose feeding the server doesn't know of yet
    int shownSlot = -1;
};
