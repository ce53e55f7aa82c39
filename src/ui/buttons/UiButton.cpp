#include "ui/buttons/UiButton.h"

#include "app/services/MainSceneCalls.h"
#include "engine/base/Fields.h"
#include "engine/draw/Font.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/buttons/GraphicCast.h"

COMPONENT(UiButton, Button)
FIELDS(UiButton, buttonType, pressContentsMovement, pressBgMovement, pressBgSizeAdjust, pressedTextColor,
       pressedTextFont, scaleContentsOnPress, forceMutePlayedSE)

void UiButton::OnCreated() {
    if (image) imgBgOrigSize = image->object.rect().size;
    for (auto& child : object.children())
        if (!image || child != image->object) contents.add(child);
    oldShownState = GetCurrentShouldShowSelectionState();
}

Button::State UiButton::GetCurrentShouldShowSelectionState() const {
    State now = state();
    return isToggle && now != State::Disabled ? State::Pressed : now;
}

void UiButton::OnLateUpdate() {
    Button::OnLateUpdate();
    State now = GetCurrentShouldShowSelectionState();
    if (now == oldShownState || (now != State::Pressed && oldShownState != State::Pressed)) return;
    Press(now == State::Pressed);
    oldShownState = now;
}

void UiButton::Press(bool down) {
    float sign = down ? 1.f : -1.f;
    Vec2 grown{1, 1};  // multiplies the scale that the contents have already
    if (scaleContentsOnPress && imgBgOrigSize.x > 0 && imgBgOrigSize.y > 0)
        grown = {1 + pressBgSizeAdjust.x / imgBgOrigSize.x, 1 + pressBgSizeAdjust.y / imgBgOrigSize.y};
    for (auto& content : contents) {
        if (!content || content->get<GraphicCast>()) continue;  // touch areas stay in place
        content->position += pressContentsMovement * sign;
        Vec2& scale = content->scale;
        scale =
            down ? Vec2{scale.x * grown.x, scale.y * grown.y} : Vec2{scale.x / grown.x, scale.y / grown.y};
        auto text = content->get<Text>();
        if (!text) continue;
        text->cover = down ? pressedTextColor : Color{0, 0, 0, 0};
        if (!pressedTextFont) continue;
        if (down) restingTextFont = text->font;
        text->font = down ? pressedTextFont : restingTextFont;
    }
    if (!SwapsSprites()) return;
    Object& background = image->object;
    background.resize(background.rect().size + pressBgSizeAdjust * sign);
    background.position += pressBgMovement * sign;
}

void UiButton::OnClicked() {
    if (touchCount() > 1) return;
    if (!forceMutePlayedSE) PlaySE();
    service<MainSceneCalls>().SetLastClickButton(object);
    Button::OnClicked();
}

void UiButton::SetSprite(Ref<Sprite> background, Ref<Sprite> pressed, Ref<Sprite> disabled) {
    highlightedSprite = selectedSprite = nullptr;
    pressedSprite = pressed;
    disabledSprite = disabled;
    if (image) image->sprite = background;
}

void UiButton::ShowLikeAsPressedToggle(bool on) {
    if (on == isToggle) return;
    isToggle = on;
    if (on) spriteBeforeToggle = image ? image->sprite : nullptr;
    SetSprite(on ? pressedSprite : spriteBeforeToggle, pressedSprite, disabledSprite);
}
