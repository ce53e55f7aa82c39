#include "features/shop/ShopGroup.h"

#include "core/records/PresentBoxItem.h"
#include "engine/base/Fields.h"
#include "ui/blocker/InputBlock.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(ShopGroup, Component)
FIELDS(ShopGroup, alongside, range, opensTab)

void ShopGroup::Show(bool hasGoods) {
    (range ? *range : object).show(hasGoods);
    for (const auto& each : alongside) each->show(hasGoods);
}

Routine ShopGroup::OpenBox(Reply<BoughtItemsRes> answer, PresentBoxItem reward) {
    if (reward.presentType != PresentType::PRESENT_BOX) co_return;
    InputBlock block("shopAreaBlockKey");
    co_await answer;
    if (!answer.ok()) co_return;
    co_await block.ReleaseAndWait();
    PresentRewards::AddRewardsIncrementQuestAndShowPresentAnimation(reward.presentCode,
                                                                    answer->presentBoxItems);
}
