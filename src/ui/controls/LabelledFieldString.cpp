#include "ui/controls/LabelledFieldString.h"

bool LabelledFieldString::SetValFromField() {
    bool isValid = CheckValOk(GetText());
    if (isValid) SetVal(GetText());
    return ShowWhetherValid(isValid);
}
