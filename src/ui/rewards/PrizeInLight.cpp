#include "ui/rewards/PrizeInLight.h"

#include "app/SEManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Text.h"
#include "engine/scene/Tween.h"
#include "ui/controls/UiImageSizeEnforcer.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(PrizeInLight, Component)
FIELDS(PrizeInLight, all, prize, picture, light, splash, name, fadeInClip, noFadeClip)

void PrizeInLight::Init(const Ref<Sprite>& shown, const std::string& itsName, bool fadeIn,
                        const Action<>& onFinish) {
    picture->SetSprite(shown);
    name->text = itsName;
    fadesIn = fadeIn;
    all->alpha = fadesIn ? 0 : 1;
    prize->scale = {};
    if (onFinish) object.get<UiPopupScript>()->onCloseEvent.add(onFinish);
}

void PrizeInLight::OnStarted() {
    start(Play());
    start(PopUp());
}

Routine PrizeInLight::Play() {
    constexpr float FADE_SECONDS = 0.3f;
    SEManager::Play(SE_TRACK::GET_CARD_ANIM);
    splash->play("splash", 1);
    if (fadesIn) tween().to(all, &Canvas::alpha, 1, FADE_SECONDS);
    co_await light->play(fadesIn ? fadeInClip : noFadeClip, 1);
    co_await tween().to(all, &Canvas::alpha, 0, FADE_SECONDS);
    object.get<UiPopupScript>()->Close();
}

Routine PrizeInLight::PopUp() {
    constexpr float LARGEST = 1.2f;
    co_await tween()
        .to(prize, &Object::scale, {LARGEST, LARGEST}, 0.23f)
        .to(prize, &Object::scale, {1, 1}, 0.1f);
}
