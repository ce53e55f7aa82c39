#pragma once

#include "ui/controls/LabelledField.h"

// For texts.
struct LabelledFieldString : LabelledField {
    Func<void(const std::string&)> SetVal;
    Func<bool(const std::string&)> CheckValOk;  // must be set: without it, no text is valid
    bool SetValFromField() override;
};
