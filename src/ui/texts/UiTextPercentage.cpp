#include "ui/texts/UiTextPercentage.h"

#include <cmath>

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/controls/UiGauge.h"

COMPONENT(UiTextPercentage, Component)
FIELDS(UiTextPercentage, gauge)

void UiTextPercentage::SetPercentage(float fraction) {
    object.get<Text>()->text = std::to_string(std::lrint(fraction * 100)) + "%";  // halves to the even one
    if (gauge) gauge->SetValue(fraction);
}
