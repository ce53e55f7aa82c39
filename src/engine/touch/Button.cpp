#include "engine/touch/Button.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/touch/TouchInput.h"

COMPONENT(Button, Touchable)
FIELDS(Button, interactable, image, highlightedSprite, pressedSprite, selectedSprite, disabledSprite,
       pressedTint, disabledTint, onClick)
NAMES(Button::State, Normal, Highlighted, Pressed, Selected, Disabled)

Button::State Button::state() const {
    if (!interactable) return State::Disabled;
    if (held && over) return State::Pressed;
    if (TouchInput::current().selected().get() == &object) return State::Selected;
    return over ? State::Highlighted : State::Normal;
}

void Button::OnClicked() { onClick.raise(); }

bool Button::Takes(Kind kind) const {
    return kind == Enter || kind == Exit || kind == Down || kind == Up || kind == Click ||
           Touchable::Takes(kind);
}

void Button::OnTouch(Kind kind, Pointer& pointer) {
    if (kind == Enter || kind == Exit) over = kind == Enter;
    if (kind == Down || kind == Up) held = kind == Down;
    show();
    Touchable::OnTouch(kind, pointer);
    if (kind == Click && interactable) OnClicked();
}

void Button::OnEnabled() { show(); }
void Button::OnLateUpdate() { show(); }
void Button::OnDisabled() { held = over = false; }

void Button::show() {
    if (!image) return;
    State now = state();
    Ref<Sprite> sprites[] = {nullptr, highlightedSprite, pressedSprite, selectedSprite, disabledSprite};
    image->instead = sprites[int(now)];
    image->tint = now == State::Pressed ? pressedTint : now == State::Disabled ? disabledTint : Color{};
}
