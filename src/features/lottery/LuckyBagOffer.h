#pragma once

#include "core/records/LotteryData.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class LotteryDecos;
class UiPriceButton;
class UiTextSetValueFromKey;

// Shows all that is in the week's lucky bag, and sells it.
class LuckyBagOffer : public Component {
public:
    Handle<UiTextSetValueFromKey> contents;  // tells the number of decos
    Handle<LotteryDecos> decos;
    Handle<UiPriceButton> yesBtn;
    Action<> onTake;

    void Init(const LotteryLuckyBagHistory& bag, const Action<>& onTake);
    void Take();               // buys the bag and closes the popup, if there are enough jewels
    void OnUpdate() override;  // closes the popup when the bag's week has ended

private:
    int bagId = 0;
};
