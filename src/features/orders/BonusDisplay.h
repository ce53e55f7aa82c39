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

    void Reset();                        // the event is another one
    bool CheckHoldingStatusAndUpdate();  // to be called again and again; whether orders pay more now

private:
    bool isShowingAsHolding = false;
};
