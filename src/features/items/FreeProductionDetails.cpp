#include "features/items/FreeProductionDetails.h"

#include "core/CommonUtil.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "features/items/UiItemIcon.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(FreeProductionDetails, IconDetails)
FIELDS(FreeProductionDetails, itemIcon, harvest, countDownTimeText, canHarvestMesText, heightWithHarvest)

void FreeProductionDetails::SetUp(const UiItemIcon& icon) {
    IconDetails::SetUp(icon);
    itemIcon->SetItemId(itemId);
    if (Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(itemId)) ShowTime(*item);
    if (icon.iconType != UiItemIcon::IconType::TreeItem) return;
    harvestTime = icon.harvestTime;
    harvest->show();
    object.size.y = heightWithHarvest;
    OnUpdate();
}

void FreeProductionDetails::OnUpdate() {
    std::int64_t remaining = harvestTime - CommonUtil::DeviceTime();
    countDownTimeText->object.show(remaining > 0);
    canHarvestMesText->show(remaining <= 0);
    if (remaining > 0) countDownTimeText->SetTimeAmount(float(remaining) / 1000);
}
