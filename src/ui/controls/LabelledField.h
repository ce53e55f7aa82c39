#pragma once

#include <string>

#include "engine/base/Action.h"
#include "ui/controls/UiLabelledField.h"

// Brings what stands in a field to where it belongs, if it can be used there.
struct LabelledField {
    virtual ~LabelledField() = default;
    virtual bool SetValFromField() = 0;  // whether it could
    std::string GetText() const { return uiObject->GetInput(); }
    void AddListenerOnFieldEndEdit(const Action<>& listener);

    Handle<UiLabelledField> uiObject;

protected:
    bool ShowWhetherValid(bool isValid);
};
