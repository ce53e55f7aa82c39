#include "core/records/LoginBonusData.h"

#include "engine/base/Fields.h"

FIELDS(LoginBonusItem, count, presentAmount, presentCode, presentType)
FIELDS(LoginBonus, receivedCount, appVersion, displayPriority, endTime, headerID, id, items, lastReceivedAt,
       isDateInvisible, startTime, title, titleEn, titleZhTw)
FIELDS(LoginBonusData, loginBonuses)
FIELDS(RandomLoginBonusData, lastBasicRewardGivenAt)

const std::string& LoginBonus::GetTitle(Lang lang) const {
    return lang == Lang::ZH_TW ? titleZhTw : lang == Lang::JA ? title : titleEn;
}
