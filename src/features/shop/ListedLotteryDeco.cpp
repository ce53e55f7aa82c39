#include "features/shop/ListedLotteryDeco.h"

#include "app/SpriteDirectory.h"
#include "core/LotteryKind.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/shop/UiOneLineupDecoDisplayPopup.h"
#include "ui/popups/PopupManager.h"

COMPONENT(ListedLotteryDeco, Component)
FIELDS(ListedLotteryDeco, ground, imgIcon, imgRarityIcon, pickupIcon, newIcon, soundDecoIcon, plainGround,
       goldenGround)
HANDLERS(ListedLotteryDeco, OnClicked)

void ListedLotteryDeco::Init(const Ref<Deco>& its, bool pickup, bool isNew) {
    deco = its;
    isPickup = pickup;
    isNewOne = isNew;
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    imgIcon->sprite = sprites.GetGroupSprite(SpriteGroupType::DECO_THUMB, deco->id);
    if (ground) ground->sprite = deco->rarity == Rarity::ULTRA_RARE ? goldenGround : plainGround;
    if (imgRarityIcon) {
        imgRarityIcon->object.show(deco->rarity >= Rarity::RARE);
        imgRarityIcon->sprite = sprites.GetGroupSprite(SpriteGroupType::RARITY_ICON, deco->rarity);
    }
    if (pickupIcon) pickupIcon->show(pickup);
    if (newIcon) newIcon->show(isNew);
    if (soundDecoIcon) soundDecoIcon->show(bool(DecoCharaLinkSeHolder::INSTANCE->FindByDecoId(deco->id)));
}

void ListedLotteryDeco::OnClicked() {
    PopupManager::Instance()->CreatePopup<UiOneLineupDecoDisplayPopup>(true)->InitDisplayedDeco(
        deco, isPickup, isNewOne);
}
