#include "features/orders/BonusDisplay.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/orders/UiOrderDetailsWindow.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(BonusDisplay, Component)
FIELDS(BonusDisplay, coinIcon, xpIcon, bonusPowerText, bonusTimeText, orderDetailsWindow)

// 15 tenths are "x1.5", 20 are "x2".
static std::string multiplier(int rate) {
    std::string text = "x" + std::to_string(rate / 10);
    return rate % 10 ? text + "." + std::to_string(rate % 10) : text;
}

void BonusDisplay::Reset() {
    std::int64_t now = CommonUtil::DeviceTime();
    int xp = UserDataManager::GetCurrentOrderXpBonusRate(now);
    int coin = UserDataManager::GetCurrentOrderCoinBonusRate(now);
    xpIcon->show(xp > UserDataManager::ORDER_NORMAL_BONUS_RATE);
    coinIcon->show(coin > UserDataManager::ORDER_NORMAL_BONUS_RATE);
    bonusPowerText->text = multiplier(std::max(xp, coin));
    orderDetailsWindow->SetOrderBonusRates(xp, coin);
    isShowingAsHolding = UserDataManager::IsOrderBonusHolding(now);
    object.show(isShowingAsHolding);
}

bool BonusDisplay::CheckHoldingStatusAndUpdate() {
    std::int64_t now = CommonUtil::DeviceTime();
    bool isHolding = UserDataManager::IsOrderBonusHolding(now);
    if (isHolding != isShowingAsHolding) Reset();
    if (isHolding) bonusTimeText->SetTimeAmount(UserDataManager::GetOrderBonusRemainingTime(now));
    return isHolding;
}
