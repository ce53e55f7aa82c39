#pragma once

#include "features/inventory/ThingCard.h"

class Canvas;

// The card of a deco that the player has or had. Its lower left corner tells how far the next rank is and,
// while decos are recycled, in turns with that, what a copy brings.
class UiItemAreaDecoItemIcon : public ThingCard {
public:
    Handle<Canvas> arrangeInfo, recyclePoints;
    Handle<Text> txtArrangeTotal, txtRecyclePoint;
    Handle<Object> txtArrangeOk, favoriteIcon, newLabel, soundIcon;
    Handle<Image> rarityIcon;

    void Init(int decoId, int count, const Action<int>& onPointerClick);
    void RefreshArrangeInfo();  // its series has another rank now
    void RefreshFavoriteIconVisible();
    void ShowRecyclePoints(float part);  // 0 to 1, in place of the rank
    bool CanArrange() const { return arrangeMeterTotal && count() >= arrangeMeterTotal; }

protected:
    void SetCount(int count) override;

private:
    void ShowArrangeCount();
    int arrangeMeterTotal = 0;  // copies that the next rank takes; 0: there is none
};
