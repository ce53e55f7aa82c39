#pragma once

#include "engine/scene/Component.h"

class UiTextCountTotal;

// How many copies of a deco there are, of those that its next rank takes. Once they are enough, it shines.
class UiArrangeMeter : public Component {
public:
    struct Data {
        int originDecoId = 0;
        float decoCount = 0;  // has a fraction while it counts up
        int arrangeTotal = 0;
    };
    Handle<UiTextCountTotal> txtArrangeTotal;
    Handle<Object> arrangeOkDisplayParent, iconGlow;

    void ShowDeco(int decoId);  // as the player has it now; hidden without a next rank
    void Init(const Data& its);
    void SetCount(float count);
    void SetGlowDisabled();  // on something that can't be touched

    void OnEventDecoRankUp(int originDecoId, int newRank);
    void OnEventUiDecoCountChange(int decoId, int count);

private:
    void RefreshUi();
    Data data;
};
