#include "ui/controls/SliderSnapper.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/touch/Slider.h"

COMPONENT(SliderSnapper, Component)
FIELDS(SliderSnapper, increments)

void SliderSnapper::OnCreated() {
    slider = object.get<Slider>();
    incrementGap = (slider->to - slider->from) / float(std::max(increments, 1));
    slider->onChange.add({this, &SliderSnapper::Snap});
}

void SliderSnapper::Snap(float value) {
    if (incrementGap == 0) return;
    float steps = std::trunc(value / incrementGap);
    if (std::fmod(value, incrementGap) >= incrementGap / 2) ++steps;
    slider->set(steps * incrementGap);
}
