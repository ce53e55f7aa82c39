#pragma once

#include "ui/controls/LabelledField.h"

// For whole numbers.
struct LabelledFieldInt : LabelledField {
    Func<void(int)> SetVal;
    Func<bool(int)> CheckValOk;  // none: every number is fine
    bool SetValFromField() override;
};
