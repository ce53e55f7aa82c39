#include "features/festival/ProdEventBonusTarget.h"

#include "app/SpriteDirectory.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/festival/ProdEventManager.h"

COMPONENT(ProdEventBonusTarget, Component)
FIELDS(ProdEventBonusTarget, bonusImage, enabledMark, enabledSprite)

void ProdEventBonusTarget::InitForDeco(int decoId) {
    Show(SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId),
         ProdEventManager::AppliesBonusIfBonusDeco(decoId));
}
void ProdEventBonusTarget::InitForDress(int dressId) {
    Show(SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::CHARA_DRESS_THUMB, dressId),
         ProdEventManager::AppliesBonusIfBonusDress(dressId));
}
void ProdEventBonusTarget::Show(const Ref<Sprite>& picture, bool isOwned) {
    bonusImage->sprite = picture;
    enabledMark->show(isOwned);
    if (!isOwned) return;
    bonusImage->color = {};
    object.get<Image>()->sprite = enabledSprite;
}
