#pragma once

#include "engine/scene/Component.h"

class LineupSegment;

// All that the lottery holds, the rarest first.
class UiLotteryLineupPopup : public Component {
public:
    List<Handle<LineupSegment>> segments;  // as LotteryKind has them
    void OnCreated() override;
};
