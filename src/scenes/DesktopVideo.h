#pragma once

#include "engine/scene/Routine.h"

class Text;
class UiGauge;

// The film of DesktopVideos. It can be closed at any time; the player gets the reward at its end.
class DesktopVideo : public Component {
public:
    float length = 8;  // in seconds
    Handle<UiGauge> gauge;
    Handle<Text> message;
    Handle<Object> walkers;   // characters who cross the picture
    Handle<Object> applause;  // shown at the end

    void Init(const std::string& placement) { playing = start(Play(placement)); }
    void OnBtnClose();

private:
    Routine Play(std::string placement);
    Routine ShowProgress();
    Routine playing;
};
