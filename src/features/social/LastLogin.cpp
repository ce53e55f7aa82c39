#include "features/social/LastLogin.h"

#include "core/CommonUtil.h"
#include "core/tables/LocalizeHolder.h"

std::string lastLoginText(std::int64_t lastLoginDate) {
    constexpr std::int64_t MOST = 10;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::int64_t days = (CommonUtil::DeviceTime() - lastLoginDate) / CommonUtil::DAY;
    if (days < 1) return texts.GetText("social_user_last_login_data_within_24_hours");
    if (days < MOST) return texts.GetText("social_user_last_login_data_days_ago", int(days));
    return texts.GetText("social_user_last_login_data_more_days", int(MOST));
}
