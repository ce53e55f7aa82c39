#include "engine/touch/Toggle.h"

#include "engine/base/Fields.h"

COMPONENT(Toggle, Button)
FIELDS(Toggle, on, mark, onChange, onTouched)

void Toggle::set(bool to) {
    if (on == to) return;
    on = to;
    onChange.raise(on);
}

void Toggle::OnClicked() {
    Handle<Toggle> me = this;
    set(!on);
    Button::OnClicked();
    if (me) onTouched.raise(on);
}

void Toggle::OnLateUpdate() {
    Button::OnLateUpdate();
    if (mark) mark->show(on);
}
