#include "ui/buttons/UiBtnLoadingDisplay.h"

#include "engine/base/Fields.h"
#include "ui/buttons/UiButton.h"

COMPONENT(UiBtnLoadingDisplay, Component)
FIELDS(UiBtnLoadingDisplay, btnToDisable)

void UiBtnLoadingDisplay::SetBtnDisabled(bool disabled) {
    if (btnToDisable) btnToDisable->interactable = !disabled;
}
