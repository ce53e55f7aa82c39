#include "ui/LabelledField.h"

#include "engine/touch/TextField.h"

void LabelledField::AddListenerOnFieldEndEdit(const Action<>& listener) {
    uiObject->inputField->onEnd.add({listener.owner, [listener](const std::string&) { listener(); }});
}

bool LabelledField::ShowWhetherValid(bool isValid) {
    uiObject->SetInputInvalidUiActive(!isValid);
    return isValid;
}

bool LabelledFieldInt::SetValFromField() {
    int value = 0;
    bool isValid = uiObject->GetInputAsInt(value) && (!CheckValOk || CheckValOk(value));
    if (isValid) SetVal(value);
    return ShowWhetherValid(isValid);
}

bool LabelledFieldString::SetValFromField() {
    bool isValid = CheckValOk(GetText());
    if (isValid) SetVal(GetText());
    return ShowWhetherValid(isValid);
}
