#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
class UiCharIcons;

// Beside the icon of a deco: what it is, how many there are, and what can be done with it. A deco that is to
// be recycled, or was never had, has another look, whose own component stands beside this one.
class UiDecoDetailsPanel : public Component {
public:
    Handle<Image> icon, rarityIcon, favoriteHeart;
    Handle<Text> nameText, stockText, placedText;
    Handle<UiCharIcons> charIcons;
    Handle<Object> soundMark, btnFavorite, btnPlace, allPlaced, btnDecoDetails;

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
