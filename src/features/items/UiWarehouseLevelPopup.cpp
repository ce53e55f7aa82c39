#include "features/items/UiWarehouseLevelPopup.h"

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiWarehouseLevelPopup, Component)
FIELDS(UiWarehouseLevelPopup, warehouseLevelText, warehouseLimitedCountText, warehouseBaseCountText,
       warehouseLookingVideoCountText)

void UiWarehouseLevelPopup::OnCreated() {
    warehouseLevelText->text = std::to_string(UserDataManager::GetWarehouseLevel());
    warehouseLimitedCountText->text = formatAmount(UserDataManager::GetWarehouseCapacity(true));
    warehouseBaseCountText->text = formatAmount(UserDataManager::GetWarehouseCapacity(false));
    warehouseLookingVideoCountText->text = LocalizeHolder::INSTANCE->GetText(
        "common_number_plus", UserDataManager::GetWarehouseWatchVideoCount());
}
