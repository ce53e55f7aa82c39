#include "features/inventory/WarehouseInfo.h"

#include "core/CommonUtil.h"
#include "core/ExpandWarehouseByVideoUtil.h"
#include "core/UserDataManager.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/UiMovieOrHammerWarehouseExpansionPopup.h"
#include "ui/controls/BadgeCount.h"
#include "ui/controls/UiGauge.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(WarehouseInfo, Component)
FIELDS(WarehouseInfo, amount, gauge, extendLabel, numWarehouseExpansionMovieCount)
HANDLERS(WarehouseInfo, RefreshWarehouseText, OnBtnWarehouseExtend)

static bool hasEnoughHammers() {
    int hammer = setting("warehouse_expansion_item_id");
    Ref<Warehouse> next = UserDataManager::GetNextWarehouseLevel();
    return next && UserDataManager::GetItemCount(hammer) >= next->required_item_num;
}

void WarehouseInfo::RefreshWarehouseText() {
    int stored = UserDataManager::GetItemTotalCount(), room = UserDataManager::GetWarehouseCapacity(true);
    amount->text = LocalizeHolder::INSTANCE->GetText("common_ratio", stored, room);
    gauge->SetValue(room ? float(stored) / float(room) : 1);
    extendLabel->SetTextKey(hasEnoughHammers() ? "menu_item_extendable_button" : "menu_item_extend_button");
    extendLabel->RefreshText();
}

void WarehouseInfo::RefreshVideoBadge() {
    std::int64_t now = CommonUtil::DeviceTime();
    numWarehouseExpansionMovieCount->SetCount(
        ExpandWarehouseByVideoUtil::CanExpandWarehouseIfVideoWasShown(now) &&
        UserDataManager::CanWatchRewardVideo(RewardVideoType::WAREHOUSE_EXTEND));
}

void WarehouseInfo::OnBtnWarehouseExtend() {
    PopupManager::Instance()->CreatePopup<UiMovieOrHammerWarehouseExpansionPopup>(true);
}
