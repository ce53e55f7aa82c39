#include "features/lottery/LuckyBagOffer.h"

#include "core/CommonUtil.h"
#include "core/LotteryRules.h"
#include "engine/base/Fields.h"
#include "features/items/CanPay.h"
#include "features/lottery/LotteryDecos.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(LuckyBagOffer, Component)
FIELDS(LuckyBagOffer, contents, decos, yesBtn)
HANDLERS(LuckyBagOffer, Take)

void LuckyBagOffer::Init(const LotteryLuckyBagHistory& bag, const Action<>& take) {
    onTake = take;
    bagId = bag.id;
    contents->SetSubstitution(std::to_string(bag.decoIds.size()));
    decos->Init(bag.decoIds);
    yesBtn->SetJewels(LotteryRules::GetLuckyBagJewelCost());
}

void LuckyBagOffer::OnUpdate() {
    auto bag = LotteryRules::GetLuckyBagHistoryFromTime(CommonUtil::DeviceTime());
    if (bagId && (!bag || bag->id != bagId))
        PopupManager::CloseWithThoseAbove(*object.above<UiPopupScript>());
}

void LuckyBagOffer::Take() {
    // Without enough jewels, canPayJewels offers the way to the shop, and this popup stays open.
    if (!canPayJewels(LotteryRules::GetLuckyBagJewelCost())) return;
    object.above<UiPopupScript>()->Close();
    onTake();
}
