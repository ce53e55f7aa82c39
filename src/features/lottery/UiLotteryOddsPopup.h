#pragma once

#include "engine/scene/Component.h"

class Text;
class UiGauge;
class UiTextSetValueFromKey;

// The odds of the lottery and of the lucky bag: a bar for each kind of deco shows its probability.
class UiLotteryOddsPopup : public Component {
public:
    Handle<UiTextSetValueFromKey> descriptionText;
    List<Handle<Text>> kinds, odds;  // in the order of LotteryKind::All()
    List<Handle<UiGauge>> bars;

    static void Open(bool isLuckyBag);
    void OnShowLineupBtnClicked();

    void OnCreated() override;
};
