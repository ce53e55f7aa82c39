#pragma once

#include "features/production/ProductionPopupContents.h"

class ReserveIcon;
class UiItemIcon;
class UiProgressArea;

// The popup's body for a kitchen. One dish is in the oven, the others wait for their turn on the counter.
class ProductionReservationContents : public ProductionPopupContents {
public:
    Handle<Object> stove, counter;  // what is carried there is made
    Handle<UiItemIcon> createArea;  // the dish in the oven
    Handle<Object> steam, howTo, reservationArea;
    Handle<UiProgressArea> productionProgressArea;
    Handle<ReserveIcon> reservationObject;
    List<int> coldKitchens;  // deco ids of kitchens without steam

    void SetUp(const Handle<ProductionDecoObject>& its) override;
    void OnLevelChange() override;

protected:
    void Refresh() override;
    void CarryOver(const ProductionItemIcon& lifted, Object& place) override;
    void OnCollected(const ProductionItem& item, Vec2 from) override;
    void TellCollected(const List<int>& places, const std::string& digest) override;

private:
    void ShowOven(const Workshop& kitchen);
    void ShowQueue(const Workshop& kitchen);
    // `consumedJewel` is for the Attribution service, which is told when missing materials were bought.
    void ProductionStart(const Ref<ProductionItem>& dish, bool consumedJewel);
    void ShortenTime(int currentJewel, std::int64_t calcTime, int cost);
    void OnClickReserveIcon(int slot);
    void ReleaseReservation();
    int eventPoints = 0;  // of products whose collection the server doesn't know of yet
};
