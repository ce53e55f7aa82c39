#pragma once

#include <string>

#include "engine/base/Action.h"
#include "ui/controls/UiLabelledField.h"

// Connects an input field with a value: takes over what was typed, or marks the field if that isn't valid.
struct LabelledField {
    virtual ~LabelledField() = default;
    virtual bool SetValFromField() = 0;  // false if the input isn't valid
    std::string GetText() const { return uiObject->GetInput(); }
    void AddListenerOnFieldEndEdit(const Action<>& listener);

    Handle<UiLabelledField> uiObject;

protected:
    bool ShowWhetherValid(bool isValid);
};
