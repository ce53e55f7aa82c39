#include "features/garden/PictureBookItem.h"

#include "app/SpriteDirectory.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SecretFlowerHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/garden/UiSecretFlowerFormObservationPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"

COMPONENT(PictureBookItem, Component)
FIELDS(PictureBookItem, secretFrameSprite, frameImage, secretFlowerImage, touchAreaButton, imgRewardBadge)

void PictureBookItem::ShowAsSecret() {
    frameImage->sprite = secretFrameSprite;
    secretFlowerImage->object.hide();
    touchAreaButton->interactable = false;
}

// Seeds have the picture of their item.
static Ref<Sprite> pictureOf(const SecretFlower& flower) {
    auto sprites = SpriteDirectory::Instance();
    return flower.IsSeed() ? sprites->GetGroupSprite(SpriteGroupType::ITEM, flower.seed_item_id)
                           : sprites->GetGroupSprite(SpriteGroupType::SECRET_FLOWER, flower.id);
}
void PictureBookItem::ShowFlower(int secretFlowerId) {
    id = secretFlowerId;
    if (Ref<SecretFlower> flower = SecretFlowerHolder::INSTANCE->FindById(id))
        secretFlowerImage->sprite = pictureOf(*flower);
}
void PictureBookItem::SetClickListener(const Action<>& action) {
    touchAreaButton->onClick.clear();
    touchAreaButton->onClick.add(action);
}

void PictureBookItem::ShowSecretFlowerFormObservationPopup() {
    PopupManager::Instance()
        ->CreatePopup<UiSecretFlowerFormObservationPopup>(true)
        ->ChangePlantImageAndHeaderPlantName(secretFlowerImage->sprite,
                                             LocalizeHolder::INSTANCE->GetSecretFlowerName(id));
}
