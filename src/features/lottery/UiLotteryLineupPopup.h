#pragma once

#include "engine/scene/Component.h"

class LotteryDecos;
class Text;

// All that the lottery holds, the rarest first, and how likely each one is.
class UiLotteryLineupPopup : public Component {
public:
    List<Handle<LotteryDecos>> segments;  // in the order of LotteryKind::All()
    List<Handle<Text>> odds;
    void OnCreated() override;
};
