#pragma once

#include "core/records/LotteryData.h"
#include "engine/scene/Component.h"

class ListedLotteryDeco;
class Text;
class UiTextCountIcon;

// One draw, and what was paid for it.
class UiLotteryHistoryScrollDeco : public Component {
public:
    Handle<ListedLotteryDeco> deco;
    Handle<UiTextCountIcon> cost;
    Handle<Text> txtPurchaseDate;

    void Init(const Ref<LotterySingleHistory>& history);
};
