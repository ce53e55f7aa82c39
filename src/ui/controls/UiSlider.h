#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Slider;
class Text;

// A slider with its title, as in the settings.
class UiSlider : public Component {
public:
    Handle<Text> txtTitle;

    float GetNormalizedValue() const;
    void SetSliderNormalizedValue(float value);
    void SetTitleText(const std::string& text);
    void AddListenerValueChanged(const Action<float>& listener);

    void OnCreated() override;

private:
    Handle<Slider> slider;
};
