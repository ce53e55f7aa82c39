#include "features/lottery/LotteryCounter.h"

#include <algorithm>
#include <utility>

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/LotteryRules.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "ui/buttons/UiButton.h"

COMPONENT(LotteryCounter, ShopGroup)
FIELDS(LotteryCounter, buttonSkin, txtLockMes, hiddenIfClosed)

// The sign takes the touches of the picture below it; a counter that is a button itself must be disabled,
// too.
void LotteryCounter::ShowClosed() {
    bool isClosed = LotteryRules::IsClosed();
    txtLockMes->show(isClosed);
    for (const Handle<Object>& each : hiddenIfClosed) each->show(!isClosed);
    if (auto button = object.get<UiButton>()) button->interactable = !isClosed;
}

void LotteryCounter::ShowSkin(SpriteGroupType group, const char* idSetting) {
    buttonSkin->sprite = SpriteDirectory::Instance()->GetGroupSprite(
        group, SettingHolder::INSTANCE->FindValueByKey(idSetting));
}

void LotteryCounter::OnUpdate() {
    std::int64_t second = CommonUtil::DeviceTime() / 1000;
    if (std::exchange(shownSecond, second) != second) ShowNews();
}

std::string LotteryCounter::TimeUntil(std::int64_t moment) {
    std::int64_t seconds = std::max<std::int64_t>(moment - CommonUtil::DeviceTime(), 0) / 1000;
    return fillText("{0:D2}:{1:D2}:{2:D2}", {seconds / 3600, seconds % 3600 / 60, seconds % 60});
}
