#include "ui/controls/LabelledFieldInt.h"

bool LabelledFieldInt::SetValFromField() {
    int value = 0;
    bool isValid = uiObject->GetInputAsInt(value) && (!CheckValOk || CheckValOk(value));
    if (isValid) SetVal(value);
    return ShowWhetherValid(isValid);
}
