#pragma once

#include "engine/scene/Routine.h"

class SpriteAnimation;
class UiPopupScript;

// Five places for stamps; a full card is a ticket. New stamps come down one after the other, at once if the
// player taps.
class UiStampCardPopup : public Component {
public:
    List<Handle<Object>> places;                // each with its Stamp
    List<Handle<Object>> buttons;               // to close it and for help
    Handle<Object> overlapWholeTouchArea;       // over everything while it is being stamped
    Handle<SpriteAnimation> animationTemplate;  // of one stamp

    static void Look();  // at the stamps that there are
    void Init(int currentStampCount, int addedStampCount);
    void OnTouchOverlapWholeTouchArea() { isHurried = true; }

private:
    Routine ShowStampAnimation(int count);
    Routine Press(int place);
    void ShowReceivedRewardPopup();
    void BeBusy(bool on);
    Handle<UiPopupScript> popup() const;
    bool isHurried = false;
};
