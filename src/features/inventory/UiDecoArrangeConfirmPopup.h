#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Routine.h"

class Image;
class Text;
class UiPriceButton;
class UiTextCountTotal;
struct DecoPurchase;

// Which copies melt into which new form, and what it costs; or just the price, once the rank is reached. The
// new deco then goes to the farm.
class UiDecoArrangeConfirmPopup : public Component {
public:
    Handle<Text> arrangeDecoName;
    Handle<Image> arrangeDeco, ingredientDeco;
    Handle<Object> ingredientContainer;
    Handle<UiTextCountTotal> txtDecoCountTotal;
    Handle<UiPriceButton> btnArrange;
    std::string purchaseHeaderTextKey;
    Ref<GameEventIntInt> onDecoRankUp;

    void Init(int decoId);
    void OnBtnArrange();
    void ShowCounts();  // they have changed

private:
    bool CanArrange(const DecoPurchase& purchase);
    Routine Arrange(DecoPurchase purchase);
    Routine Celebrate(DecoPurchase rankUp);
    Routine ReceiveCard(int cardId);
    int decoId = 0;
    Routine arranging;
    bool isPaid = false;  // it shows what was there before
};
