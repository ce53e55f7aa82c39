#include "features/dresses/DressPresentChoice.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/shop/RewardLook.h"
#include "ui/buttons/UiButton.h"

COMPONENT(DressPresentChoice, Component)
FIELDS(DressPresentChoice, picture, owned, amount, button)
HANDLERS(DressPresentChoice, OnClick)

void DressPresentChoice::Init(const PresentBoxItem& reward) {
    constexpr float PALE = 0.43f;
    RewardLook look(reward);
    bool isOwned =
        reward.presentType == PresentType::DRESS_UP && UserDataManager::HasCharaDress(reward.presentCode);
    picture->sprite = look.picture;
    picture->color.a = isOwned ? PALE : 1;
    owned->show(isOwned);
    amount->text = look.amount;
    button->interactable = !isOwned;
}
