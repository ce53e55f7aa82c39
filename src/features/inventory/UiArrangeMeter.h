#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

class UiTextCountTotal;

// The player's copies of a deco, out of those that its next rank takes. It shines once there are enough.
class UiArrangeMeter : public Component {
public:
    struct Data {
        int originDecoId = 0;
        float decoCount = 0;  // in stock; always a whole number
        int arrangeTotal = 0;
    };
    Handle<UiTextCountTotal> txtArrangeTotal;
    Handle<Object> arrangeOkDisplayParent, iconGlow;
    Color coverBelowNumbers;  // makes the fill paler while numbers stand on it

    void ShowDeco(int decoId);  // as the player has it now; hidden without a next rank
    void Init(const Data& its);
    void SetCount(float count);
    void SetGlowDisabled();  // for cards that can't be touched

    void OnEventDecoRankUp(int originDecoId, int newRank);
    void OnEventUiDecoCountChange(int decoId, int count);

private:
    void RefreshUi();
    Data data;
};
