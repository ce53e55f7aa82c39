#pragma once

#include "core/records/LotteryData.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class LotteryDecos;
class UiPriceButton;
class UiTextSetValueFromKey;

// All that is in the week's lucky bag, and what it costs.
class LuckyBagOffer : public Component {
public:
    Handle<UiTextSetValueFromKey> contents;  // says how many they are
    Handle<LotteryDecos> decos;
    Handle<UiPriceButton> yesBtn;
    Action<> onTake;

    void Init(const LotteryLuckyBagHistory& bag, const Action<>& onTake);
    void Take();               // and closes its popup
    void OnUpdate() override;  // it ends with its week

private:
    int bagId = 0;
};
