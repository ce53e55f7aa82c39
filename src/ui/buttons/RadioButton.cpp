#include "ui/buttons/RadioButton.h"

#include "engine/base/Fields.h"
#include "ui/buttons/ButtonType.h"
#include "ui/buttons/RadioGroup.h"
#include "ui/buttons/UiButton.h"
#include "ui/buttons/UiOnClickHandler.h"

COMPONENT(RadioButton, Touchable)
FIELDS(RadioButton, radioId, radioGroup, touchOverride, look, disabled, startDown, canSetUp, onSetDown,
       onSetUp)

void RadioButton::OnStarted() {
    if (radioGroup) radioGroup->Register(this);
    if (startDown) SetDown();
    if (touchOverride) touchOverride->SetAction({this, &RadioButton::OnClick});
}

void RadioButton::OnDestroyed() {
    if (radioGroup) radioGroup->UnRegister(this);
}

void RadioButton::SetRadioGroup(Handle<RadioGroup> group) {
    if (radioGroup) radioGroup->UnRegister(this);
    radioGroup = group;
    if (radioGroup) radioGroup->Register(this);
}

void RadioButton::SetIsDown(bool to) {
    down = to;
    if (look) look->ShowLikeAsPressedToggle(to);
    (to ? onSetDown : onSetUp).raise(radioId);
}

void RadioButton::SetDown() {
    if (down) return;
    if (radioGroup) radioGroup->NotifyDown(this);
    SetIsDown(true);
}

void RadioButton::OnClick() {
    if (disabled) return;
    PlayButtonSE(ButtonType::OK);
    if (!down)
        SetDown();
    else if (canSetUp)
        SetIsDown(false);
}

bool RadioButton::Takes(Kind kind) const {
    return (kind == Click && !touchOverride) || Touchable::Takes(kind);
}

void RadioButton::OnTouch(Kind kind, Pointer& pointer) {
    Touchable::OnTouch(kind, pointer);
    if (kind == Click && !touchOverride && touchCount() < 2) OnClick();
}
