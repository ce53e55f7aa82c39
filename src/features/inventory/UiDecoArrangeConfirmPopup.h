#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Routine.h"

class Image;
class Text;
class UiPriceButton;
class UiTextCountTotal;
struct DecoPurchase;

// Asks before a deco is ranked up, which takes copies and coins, or before another one of a reached rank is
// bought. Then the farm opens, and the player places the new deco there.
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
    void ShowCounts();  // after the player's counts have changed

private:
    bool CanArrange(const DecoPurchase& purchase);
    Routine Arrange(DecoPurchase purchase);
    Routine Celebrate(DecoPurchase rankUp);
    Routine ReceiveCard(int cardId);
    int decoId = 0;
    Routine arranging;
    bool isPaid = false;  // the counts from before the payment stay visible
};
