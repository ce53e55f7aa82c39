#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
class UiPriceButton;
class UiStars;
class UiTextCountIcon;
class UiTextCountTotal;
struct Deco;
struct DecoPurchase;

// One rank of a deco series. The next rank has a template of its own, with what it takes.
class UiDecoRankPanel : public Component {
public:
    Handle<Image> ground, decoImage;
    Handle<UiStars> stars;
    Handle<Text> decoName;
    Handle<Object> soundMark, arrangeIcons;
    Handle<Image> arrangeIcon;  // template for the other looks of this rank
    Handle<UiTextCountIcon> stock;
    Handle<Object> btnPlace;
    Handle<UiPriceButton> btnPurchase;
    // ---- Of the next rank only
    Handle<Image> copyImage;
    Handle<UiTextCountTotal> txtCopies;
    Handle<UiPriceButton> btnRankUp;

    void Init(const Deco& deco, int highestRank);
    void OnBtnPlace();
    void OnBtnPurchase();  // also for btnRankUp; opens a question first

private:
    void ShowOwn(const DecoPurchase& more, bool isOrigin);
    void ShowNext(const DecoPurchase& rankUp);
    int decoId = 0;
};
