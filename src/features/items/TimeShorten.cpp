#include "features/items/TimeShorten.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "features/items/CanPay.h"

int TimeShorten::ShortenData::CalcUnlockCost(std::int64_t deviceTime) const {
    int cost = unlockTimeNotSet ? CommonUtil::CalcUnlockTimeCost(numSecondsToUnlock)
                                : CommonUtil::CalcUnlockTimeCost(unlockTime, deviceTime);
    return std::max(specialCostCalculator ? specialCostCalculator(cost) : cost, 0);
}

bool TimeShorten::SubmitShortenAction(const ShortenData& data) {
    if (data.CheckCanDoUnlock && !data.CheckCanDoUnlock()) return false;
    std::int64_t now = CommonUtil::DeviceTime();
    int cost = data.CalcUnlockCost(now);
    if (!canPayJewels(cost)) return false;
    UserDataManager::UseJewel(cost);
    data.SetUnlocked(UserDataManager::GetTotalJewel(), now, cost);
    data.PostUnlock();
    return true;
}
