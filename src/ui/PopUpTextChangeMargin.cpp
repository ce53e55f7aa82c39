#include "ui/PopUpTextChangeMargin.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(PopUpTextChangeMargin, Component)
FIELDS(PopUpTextChangeMargin, uiText)

void PopUpTextChangeMargin::ChangeMargin(float left, float top, float right, float bottom) {
    uiText->left = left, uiText->top = top, uiText->right = right, uiText->bottom = bottom;
}
