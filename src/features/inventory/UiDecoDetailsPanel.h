#pragma once

#include "farm/panels/DecoSummary.h"

// The panel beside a deco's card: what the deco is, how many there are, and what can be done with it.
// Recycling, and decos that the player never had, have their own templates, with a RecycleDetailsPanel or
// UnobtainedDetailsPanel beside this component.
class UiDecoDetailsPanel : public DecoSummary {
public:
    Handle<Image> favoriteHeart;
    Handle<Text> stockText, placedText;
    Handle<Object> btnFavorite, btnPlace, allPlaced, btnDecoDetails;

    void Init(int decoId);
    int id() const { return decoId; }

    void OnCountChange(int changedDecoId, int ignored);  // the count in stock or on the farm
    void OnBtnPlace();
    void OnBtnFavorite();
    void OnBtnDecoDetails();

private:
    void ShowCounts();
    int decoId = 0;
};
