#pragma once

#include "engine/scene/Component.h"

class TextField;

// A text field that can turn red, to say that its input can't be used.
class UiLabelledField : public Component {
public:
    std::string defaultValue;
    Handle<TextField> inputField;

    void SetInputFieldDefaultValue();
    void SetInputInvalidUiActive(bool isInvalid);
    std::string GetInput() const;
    bool GetInputAsInt(int& value) const;  // false if it isn't a whole number; commas are ignored

    void OnCreated() override;
};
