#include "ui/popups/RewardReveal.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/controls/UiImageSizeEnforcer.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(RewardReveal, Component)
FIELDS(RewardReveal, picture, prize, title, name, note, appearSeconds)
HANDLERS(RewardReveal, OnTap)

void RewardReveal::Init(const Data& data, const Action<>& onClosed) {
    picture->SetSprite(data.picture);
    title->text = data.title;
    name->text = data.name;
    note->text = data.note;
    if (onClosed) object.get<UiPopupScript>()->onCloseEvent.add(onClosed);
}

void RewardReveal::OnEnabled() {
    prize->scale = {0.3f, 0.3f};
    appearing = tween().to(prize, &Object::scale, {1, 1}, appearSeconds).ease(Ease::OutBack);
}

void RewardReveal::OnTap() {
    if (!appearing.running()) object.get<UiPopupScript>()->Close();
}
