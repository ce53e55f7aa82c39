#include "ui/controls/UiLabelledField.h"

#include "engine/base/Fields.h"
#include "engine/base/Number.h"
#include "engine/draw/Image.h"
#include "engine/touch/TextField.h"

COMPONENT(UiLabelledField, Component)
FIELDS(UiLabelledField, defaultValue, inputField)

void UiLabelledField::OnCreated() {
    SetInputFieldDefaultValue();
    SetInputInvalidUiActive(false);
}

void UiLabelledField::SetInputFieldDefaultValue() {
    if (!defaultValue.empty()) inputField->value = defaultValue;
}

void UiLabelledField::SetInputInvalidUiActive(bool isInvalid) {
    inputField->object.get<Image>()->color = isInvalid ? Color{1, 0, 0, 1} : Color{};
}

std::string UiLabelledField::GetInput() const { return inputField->value; }

bool UiLabelledField::GetInputAsInt(int& value) const {
    std::string digits = GetInput();
    std::erase(digits, ',');
    return readNumber(digits, value);
}
