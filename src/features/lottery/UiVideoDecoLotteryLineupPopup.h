#pragma once

#include "engine/scene/Component.h"

class LotteryDecos;

// All that the video lottery can bring, the rarest first.
class UiVideoDecoLotteryLineupPopup : public Component {
public:
    List<Handle<LotteryDecos>> segments;  // from ultra rare to normal
    void OnCreated() override;
};
