#pragma once

#include "engine/scene/Component.h"

class Text;
class UiSlider;

// How loud the music and the sounds are, each in steps from 0 to 4.
class UiVolumeGroup : public Component {
public:
    Handle<UiSlider> bgmSlider, seSlider;
    Handle<Text> bgmVolumeText, seVolumeText;
    void OnStarted() override;

private:
    void OnBgmChange(float);
    void OnSeChange(float);
};
