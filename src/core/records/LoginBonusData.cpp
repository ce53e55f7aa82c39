#include "core/records/LoginBonusData.h"

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"

FIELDS(LoginBonusItem, count, presentAmount, presentCode, presentType)
FIELDS(LoginBonus, receivedCount, appVersion, displayPriority, endTime, headerID, id, items, lastReceivedAt,
       isDateInvisible, startTime, title, titleEn, titleZhTw)
FIELDS(LoginBonusData, loginBonuses)
FIELDS(RandomLoginBonusData, lastBasicRewardGivenAt)

const std::string& LoginBonus::GetTitle(Lang lang) const {
    return lang == Lang::ZH_TW ? titleZhTw : lang == Lang::JA ? title : titleEn;
}

Ref<LoginBonusItem> LoginBonus::GetNextItem() const {
    return items && receivedCount < items.size() ? items[receivedCount] : nullptr;
}
std::int64_t LoginBonus::CalcNextPeriodSwitchTimeFromLastReceived() const {
    if (!receivedCount) return startTime;
    return lastReceivedAt - (lastReceivedAt - startTime) % CommonUtil::DAY + CommonUtil::DAY;
}
bool LoginBonus::IsReceivable(std::int64_t now) const {
    return GetNextItem() && startTime <= now && now < endTime &&
           now >= CalcNextPeriodSwitchTimeFromLastReceived();
}
bool LoginBonus::IsOver() const {
    return receivedCount && !(GetNextItem() && CalcNextPeriodSwitchTimeFromLastReceived() < endTime);
}
int LoginBonus::CalcRemainingBonusReceivableDayCount() const {
    std::int64_t next = CalcNextPeriodSwitchTimeFromLastReceived();
    return next < endTime ? int((endTime - next) / CommonUtil::DAY) : 0;
}

Ref<LoginBonus> LoginBonusData::FindById(int id) const {
    if (!loginBonuses) return nullptr;
    return loginBonuses.find([id](const Ref<LoginBonus>& each) { return each->id == id; });
}
Ref<LoginBonus> LoginBonusData::GetUnacquiredLoginBonus(std::int64_t now) const {
    if (!loginBonuses) return nullptr;
    return loginBonuses.find([now](const Ref<LoginBonus>& each) { return each->IsReceivable(now); });
}

std::int64_t RandomLoginBonusData::CalcPeriodNumber(std::int64_t time) {
    constexpr std::int64_t NOON = CommonUtil::DAY / 2;  // in Japan
    return (time + CommonUtil::JST_OFFSET + NOON) / CommonUtil::DAY;
}
bool RandomLoginBonusData::CanDrawRandomLoginBonus(std::int64_t now) const {
    return CalcPeriodNumber(lastBasicRewardGivenAt) < CalcPeriodNumber(now);
}
