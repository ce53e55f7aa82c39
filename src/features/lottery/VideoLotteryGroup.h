#pragma once

#include "features/lottery/LotteryCounter.h"

class BadgeCount;
class Text;

// The video lottery's counter: a few draws a day, each for a video.
class VideoLotteryGroup : public LotteryCounter {
public:
    Handle<Text> txtInfo;
    Ref<BadgeCount> videoLotteryMenuIcon;  // draws that are left today, as long as there are videos

    bool InitContents() override;
    void OpenPopup();

private:
    void ShowNews() override;
    void DrawPlayWatchVideoLottery();
    Routine Receive();
};
