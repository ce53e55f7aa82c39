#pragma once

#include <cstdint>

#include "engine/scene/Component.h"

class Text;
class UiOrderDetailsWindow;
class UiTextTime;

// A ribbon while orders pay more: how much, of what, and for how long.
class BonusDisplay : public Component {
public:
    Handle<Object> coinIcon, xpIcon;
    Handle<Text> bonusPowerText;
    Handle<UiTextTime> bonusTimeText;
    Handle<UiOrderDetailsWindow> orderDetailsWindow;

    void Reset();                        // after the bonus event has changed
    bool CheckHoldingStatusAndUpdate();  // call it regularly; returns whether orders pay more now

private:
    bool isShowingAsHolding = false;
};
