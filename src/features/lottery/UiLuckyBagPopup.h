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
    Handle<LuckyBagOffer> body;
    Handle<Object> notBuyBody;
    Handle<UiTextSetValueFromKey> price;  // shown before the player looks into the bag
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
