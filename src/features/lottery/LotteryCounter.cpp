#include "features/lottery/LotteryCounter.h"

#include <algorithm>

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"

COMPONENT(LotteryCounter, ShopGroup)
FIELDS(LotteryCounter, buttonSkin, txtLockMes)

void LotteryCounter::ShowSkin(SpriteGroupType group, const char* idSetting) {
    buttonSkin->sprite = SpriteDirectory::Instance()->GetGroupSprite(
        group, SettingHolder::INSTANCE->FindValueByKey(idSetting));
}

std::string LotteryCounter::TimeUntil(std::int64_t moment) {
    std::int64_t seconds = std::max<std::int64_t>(moment - CommonUtil::DeviceTime(), 0) / 1000;
    return fillText("{0:D2}:{1:D2}:{2:D2}", {seconds / 3600, seconds % 3600 / 60, seconds % 60});
}
