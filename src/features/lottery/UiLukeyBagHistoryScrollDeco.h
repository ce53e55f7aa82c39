#pragma once

#include "core/records/LotteryData.h"
#include "engine/scene/Component.h"

class LotteryDecos;
class Text;
class UiTextCountIcon;

// A week's lucky bag with all that was in it.
class UiLukeyBagHistoryScrollDeco : public Component {
public:
    Handle<LotteryDecos> decos;
    Handle<Text> txtPeriod;
    Handle<Object> txtPurchased, txtNotBuyCostMes;
    Handle<UiTextCountIcon> cost;

    void Init(const Ref<LotteryLuckyBagHistory>& history);
};
