#include "features/social/UiLikeButton.h"

#include <utility>

#include "engine/base/Fields.h"
#include "engine/draw/SpriteAnimation.h"

COMPONENT(UiLikeButton, Component)
FIELDS(UiLikeButton, effectAnimName, btnLike, likedDisplay, effectAnim, onLike)
HANDLERS(UiLikeButton, OnBtnLike)

void UiLikeButton::Init(bool canPress) {
    ignoreFurtherPresses = false;
    SetCanPress(canPress);
}
void UiLikeButton::SetCanPress(bool value) {
    btnLike->show(value);
    likedDisplay->show(!value);
}
void UiLikeButton::PlayEffectAnim() { effectAnim->play(effectAnimName, 1); }
void UiLikeButton::OnBtnLike() {
    if (!std::exchange(ignoreFurtherPresses, true)) onLike.raise();
}
