#include "features/shop/RewardLook.h"

#include <algorithm>

#include "app/SpriteDirectory.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"

static Ref<Sprite> pictureOf(const PresentBoxItem& reward) {
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    int heap = std::max(reward.presentCode, 1);
    switch (reward.presentType) {
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID: return sprites.GetGroupSprite(SpriteGroupType::SHOP_JEWEL, heap);
        case PresentType::COIN: return sprites.GetGroupSprite(SpriteGroupType::SHOP_COIN, heap);
        default: return sprites.GetPresentSprite(reward.presentType, reward.presentCode);
    }
}

RewardLook::RewardLook(const PresentBoxItem& reward)
    : picture(pictureOf(reward)),
      kind(LocalizeHolder::INSTANCE->GetPresentTypeOrName(reward.presentType, reward.presentCode)),
      name(LocalizeHolder::INSTANCE->GetPresentName(reward.presentType, reward.presentCode)) {
    if (reward.presentAmount > 1)
        amount = LocalizeHolder::INSTANCE->GetText("common_number", reward.presentAmount);
    if (reward.presentType == PresentType::DECO) deco = DecoHolder::INSTANCE->FindById(reward.presentCode);
}
