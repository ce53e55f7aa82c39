#include "ui/controls/LabelledField.h"

#include "engine/touch/TextField.h"

void LabelledField::AddListenerOnFieldEndEdit(const Action<>& listener) {
    uiObject->inputField->onEnd.add({listener.owner, [listener](const std::string&) { listener(); }});
}

bool LabelledField::ShowWhetherValid(bool isValid) {
    uiObject->SetInputInvalidUiActive(!isValid);
    return isValid;
}
