#include "features/lottery/UiLotteryHistoryScrollDeco.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/LotteryRules.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/shop/ListedLotteryDeco.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiLotteryHistoryScrollDeco, Component)
FIELDS(UiLotteryHistoryScrollDeco, deco, cost, txtPurchaseDate)

void UiLotteryHistoryScrollDeco::Init(const Ref<LotterySingleHistory>& history) {
    if (Ref<Deco> drawn = DecoHolder::INSTANCE->FindById(history->decoId)) deco->Init(drawn);
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    if (history->purchasedMethod == SingleDrawMethod::JEWEL)
        cost->Init(
            {.count = history->jewelPrice, .iconSprite = sprites.GetSingleSprite(SpriteSingleType::JEWEL)});
    else
        cost->Init({.count = 1,
                    .iconSprite = sprites.GetGroupSprite(SpriteGroupType::ITEM,
                                                         LotteryRules::GetLotteryTicketItemId())});
    txtPurchaseDate->text = CommonUtil::JapanTimeText(history->purchasedAt);
}
