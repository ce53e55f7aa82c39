#pragma once

#include "engine/scene/Routine.h"

class SpriteAnimation;
class UiPopupScript;

// The lottery's stamp card: five stamps bring a ticket. New stamps come down one after the other, after a
// pause that a tap skips.
class UiStampCardPopup : public Component {
public:
    List<Handle<Object>> places;                // each has a child "Stamp"
    List<Handle<Object>> buttons;               // to close it and for help
    Handle<Object> overlapWholeTouchArea;       // covers everything while new stamps come down
    Handle<SpriteAnimation> animationTemplate;  // of one stamp

    static void Look();  // opens the card without new stamps
    // `currentStampCount`: how many stamps the card had before the new ones.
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
