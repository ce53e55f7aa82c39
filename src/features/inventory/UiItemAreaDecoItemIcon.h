#pragma once

#include "features/inventory/ThingCard.h"

class Canvas;

// The card of a deco that the player has or had. Its lower left corner shows how many copies the next rank
// takes; in recycle mode, this alternates with the points that a copy brings.
class UiItemAreaDecoItemIcon : public ThingCard {
public:
    Handle<Canvas> arrangeInfo, recyclePoints;
    Handle<Text> txtArrangeTotal, txtRecyclePoint;
    Handle<Object> txtArrangeOk, favoriteIcon, newLabel, soundIcon;
    Handle<Image> rarityIcon;

    void Init(int decoId, int count, const Action<int>& onPointerClick);
    void RefreshArrangeInfo();  // after the deco's rank has changed
    void RefreshFavoriteIconVisible();
    // In recycle mode, `part` fades from the rank's copies (0) to the recycle points (1).
    void ShowRecyclePoints(bool isRecycleMode, float part);
    bool CanArrange() const { return arrangeMeterTotal && count() >= arrangeMeterTotal; }

protected:
    void SetCount(int count) override;

private:
    void ShowArrangeCount();
    int arrangeMeterTotal = 0;  // copies that the next rank takes; 0: there is none
};
