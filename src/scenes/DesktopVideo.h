#pragma once

#include "engine/scene/Routine.h"

class Text;
class UiGauge;

// The film itself. Whoever watches it to its end has the reward; it can be left at any time.
class DesktopVideo : public Component {
public:
    float length = 8;  // in seconds
    Handle<UiGauge> gauge;
    Handle<Text> message;
    Handle<Object> walkers, applause;  // they cross the picture; shown at the end

    void Init(const std::string& placement) { start(Play(placement)); }
    void OnBtnClose();

private:
    Routine Play(std::string placement);
    Routine ShowProgress();
};
