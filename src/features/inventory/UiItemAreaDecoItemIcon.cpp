#include "features/inventory/UiItemAreaDecoItemIcon.h"

#include "app/SpriteDirectory.h"
#include "core/Rarity.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(UiItemAreaDecoItemIcon, ThingCard)
FIELDS(UiItemAreaDecoItemIcon, arrangeInfo, recyclePoints, txtArrangeTotal, txtRecyclePoint, txtArrangeOk,
       favoriteIcon, newLabel, soundIcon, rarityIcon)

void UiItemAreaDecoItemIcon::Init(int decoId, int count, const Action<int>& onPointerClick) {
    auto sprites = SpriteDirectory::Instance();
    ThingCard::Init(decoId, count, sprites->GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId),
                    onPointerClick);
    int rarity = DecoHolder::INSTANCE->FindRarity(decoId);
    rarityIcon->object.show(rarity >= Rarity::RARE);
    if (rarity >= Rarity::RARE)
        rarityIcon->sprite = sprites->GetGroupSprite(SpriteGroupType::RARITY_ICON, rarity);
    soundIcon->show(bool(DecoCharaLinkSeHolder::INSTANCE->FindByDecoId(decoId)));
    newLabel->show(UserDataManager::IsDecoNew(decoId));
    txtRecyclePoint->text = "+" + formatAmount(UserDataManager::RecyclePointToCalculate(decoId, 1));
    RefreshFavoriteIconVisible();
    RefreshArrangeInfo();
}

void UiItemAreaDecoItemIcon::SetCount(int count) {
    ThingCard::SetCount(count);
    ShowArrangeCount();
}

void UiItemAreaDecoItemIcon::RefreshArrangeInfo() {
    Ref<DecoArrangeRank> next = UserDataManager::FindNextDecoRank(id());
    arrangeMeterTotal = next ? next->rank_unlock_deco_num : 0;
    ShowArrangeCount();
}
void UiItemAreaDecoItemIcon::ShowArrangeCount() {
    txtArrangeTotal->object.show(arrangeMeterTotal && !CanArrange());
    txtArrangeOk->show(CanArrange());
    txtArrangeTotal->text = std::to_string(count()) + "/" + std::to_string(arrangeMeterTotal);
}

// The points only fade where they alternate with the copies for a next rank.
void UiItemAreaDecoItemIcon::ShowRecyclePoints(bool isRecycleMode, float part) {
    recyclePoints->object.show(isRecycleMode);
    recyclePoints->alpha = arrangeMeterTotal ? part : 1;
    arrangeInfo->alpha = 1 - part;
}
void UiItemAreaDecoItemIcon::RefreshFavoriteIconVisible() {
    favoriteIcon->show(UserDataManager::IsFavoriteDeco(id()));
}
