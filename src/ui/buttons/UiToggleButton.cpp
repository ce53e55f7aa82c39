#include "ui/buttons/UiToggleButton.h"

#include "engine/base/Fields.h"
#include "ui/buttons/ButtonType.h"

COMPONENT(UiToggleButton, Toggle)

void UiToggleButton::OnEnabled() {
    Toggle::OnEnabled();
    onChange.add({this, [](bool) { PlayButtonSE(ButtonType::OK); }});
}

void UiToggleButton::OnDisabled() {
    onChange.remove(this);
    Toggle::OnDisabled();
}
