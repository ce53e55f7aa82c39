#pragma once

#include "engine/scene/Component.h"

class LotteryDecos;

// All that the lottery holds, the rarest first.
class UiLotteryLineupPopup : public Component {
public:
    List<Handle<LotteryDecos>> segments;  // as LotteryKind has them
    void OnCreated() override;
};
