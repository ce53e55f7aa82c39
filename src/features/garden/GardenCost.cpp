#include "features/garden/GardenCost.h"

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/texts/ColorVar.h"

COMPONENT(GardenCost, Component)
FIELDS(GardenCost, itemText, noteText, notesShortage, notEnoughColor)
HANDLERS(GardenCost, OnCountChange)

void GardenCost::Init(int cost, const std::string& note, const Func<bool()>& isEnough) {
    amount = cost;
    hasEnough = isEnough;
    noteText->text = note;
    OnCountChange();
}
void GardenCost::OnCountChange() {
    std::string number = std::to_string(amount);
    bool isEnough = hasEnough();
    itemText->text = "×" + (isEnough ? number : CommonUtil::CreateColorText(notEnoughColor->value, number));
    noteText->object.show(!notesShortage || !isEnough);
}
