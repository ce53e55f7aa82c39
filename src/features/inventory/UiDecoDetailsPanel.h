#pragma once

#include "farm/panels/DecoSummary.h"

// Beside the icon of a deco: what it is, how many there are, and what can be done with it. A deco that is to
// be recycled, or was never had, has another look, whose own component stands beside this one.
class UiDecoDetailsPanel : public DecoSummary {
public:
    Handle<Image> favoriteHeart;
    Handle<Text> stockText, placedText;
    Handle<Object> btnFavorite, btnPlace, allPlaced, btnDecoDetails;

    void Init(int decoId);
    int id() const { return decoId; }

    void OnCountChange(int changedDecoId, int ignored);  // in stock or on the farm
    void OnBtnPlace();
    void OnBtnFavorite();
    void OnBtnDecoDetails();

private:
    void ShowCounts();
    int decoId = 0;
};
