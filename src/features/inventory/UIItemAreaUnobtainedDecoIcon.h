#pragma once

#include "features/inventory/ThingCard.h"

// The card of a deco that the player never had, with the level that unlocks it.
class UIItemAreaUnobtainedDecoIcon : public ThingCard {
public:
    Handle<Object> lockIcon;
    Handle<Text> levelText;

    void Init(int decoId, bool isFromLottery, const Action<int>& onPointerClick);
    void RefreshLock();  // after the player's level has changed

protected:
    void SetCount(int) override {}  // always pale and without a count

private:
    bool isFromLottery = false;  // then no level locks it
};
