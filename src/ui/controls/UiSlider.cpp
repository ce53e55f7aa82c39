#include "ui/controls/UiSlider.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/touch/Slider.h"

COMPONENT(UiSlider, Component)
FIELDS(UiSlider, txtTitle)

void UiSlider::OnCreated() { slider = object.get<Slider>(); }
float UiSlider::GetNormalizedValue() const { return slider->part(); }
void UiSlider::SetSliderNormalizedValue(float value) { slider->setPart(value); }
void UiSlider::SetTitleText(const std::string& text) { txtTitle->text = text; }
void UiSlider::AddListenerValueChanged(const Action<float>& listener) { slider->onChange.add(listener); }
