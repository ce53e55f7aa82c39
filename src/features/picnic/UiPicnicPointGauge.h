#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
class UiGauge;

// Shows how many points are missing to the picnic's next reward. The reward's picture stands at the gauge's
// end.
class UiPicnicPointGauge : public Component {
public:
    Handle<UiGauge> pointGauge;
    Handle<Text> pointText;
    Handle<Image> pointIcon, nextReward;
    Handle<Object> completeText;  // in place of the next reward once all are won

    void Init();
    void UpdatePoint();
};
