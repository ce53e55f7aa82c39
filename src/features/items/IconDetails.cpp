#include "features/items/IconDetails.h"

#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/Workshop.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/UiItemIcon.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(IconDetails, Component)
FIELDS(IconDetails, itemNameText, countText, timeText)
HANDLERS(IconDetails, OnUiItemCountChange)

void IconDetails::SetUp(const UiItemIcon& icon) {
    itemId = icon.GetItemId();
    itemNameText->text = LocalizeHolder::INSTANCE->GetItemName(itemId);
    OnUiItemCountChange();
}

void IconDetails::OnUiItemCountChange() {
    if (countText)
        countText->text =
            LocalizeHolder::INSTANCE->GetText("menu_item_status_get", CountDirectory::GetUIItemCount(itemId));
}

void IconDetails::ShowTime(const ProductionItem& item) {
    timeText->SetTimeAmount(
        float(Workshop(item.deco_id, make<ProductionData>()).TimeFor(item, CommonUtil::DeviceTime())) / 1000);
}
