#pragma once

#include "core/records/LotteryData.h"
#include "engine/scene/Component.h"

class LotteryDecos;
class Text;

// What one video of the video lottery brought.
class UiVideoDecoLotteryHistoryScrollDeco : public Component {
public:
    Handle<LotteryDecos> decos;
    Handle<Text> txtWatchingVideoDate;

    void Init(const Ref<VideoDecoLotteryHistory>& history);
};
