#pragma once

#include "core/records/LotteryData.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class LuckyBagOffer;
class UiButton;
class UiTextSetValueFromKey;

// The week's lucky bag: closed, or with all that is in it.
class UiLuckyBagPopup : public Component {
public:
    Handle<LuckyBagOffer> body;           // shown while the bag can be bought, that is, after a look inside
    Handle<Object> notBuyBody;            // shown before that look, and after the purchase
    Handle<UiTextSetValueFromKey> price;  // in notBuyBody
    Handle<UiButton> notBuyBodyPlayLuckyBagButton;
    Handle<UiTextSetValueFromKey> notBuyBodyPlayLuckyBagButtonText;

    // `onPlay`: called when the player wants to look into the bag or, once that was done, to buy it.
    void Init(const Ref<LotteryLuckyBagHistory>& bag, const Action<>& onPlay);

    void Look();
    void OpenHistory();
    void OpenOdds();
    void OpenStampCard();

private:
    Action<> onLook;
};
