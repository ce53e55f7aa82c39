#pragma once

#include "ui/controls/LabelledField.h"

// For texts.
struct LabelledFieldString : LabelledField {
    Func<void(const std::string&)> SetVal;
    Func<bool(const std::string&)> CheckValOk;  // none: no text is fine
    bool SetValFromField() override;
};
