#include "features/sales/UiLimitedShopGroup.h"

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiLimitedShopGroup, Component)
FIELDS(UiLimitedShopGroup, title, timeLeft, contents, loadingUi, button)

bool UiLimitedShopGroup::InitData::hasSomethingLeft() const {
    for (const UiLimitedShopButton::InitData& each : buttonDatas)
        if (each.state.canBuy()) return true;
    return false;
}

void UiLimitedShopGroup::Init(const InitData& data) {
    end = data.endTime;
    title->text = data.title;
    timeLeft->StartProgress(CommonUtil::DeviceTime(), end);
    loadingUi->show(data.waitsForStore);
    for (const UiLimitedShopButton::InitData& each : data.buttonDatas) {
        auto added = buttons.add(instantiate(button, contents));
        added->object.name = "Pack" + std::to_string(buttons.size());
        added->Init(each);
    }
}
