#include "ui/texts/UiTextPercentage.h"

#include <cmath>

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/controls/UiGauge.h"

COMPONENT(UiTextPercentage, Component)
FIELDS(UiTextPercentage, gauge)

void UiTextPercentage::SetPercentage(float fraction) {
    // A half is rounded to the even number: 12.5 becomes 12, 37.5 becomes 38.
    object.get<Text>()->text = std::to_string(std::lrint(fraction * 100)) + "%";
    if (gauge) gauge->SetValue(fraction);
}
