#include "features/items/UiWarehouseExtendedPopup.h"

#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/TextFormat.h"
#include "core/tables/WarehouseHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/CanPay.h"
#include "features/items/UiWarehouseLevelPopup.h"
#include "features/items/WarehouseExtendedResultContent.h"
#include "net/NetworkManager.h"
#include "net/wire/ProductionApi.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiWarehouseExtendedPopup, Component)
FIELDS(UiWarehouseExtendedPopup, beforeText, afterText, beforeLevelText, afterLevelText, hammerCountText,
       hammerPriceText, resultContent)
HANDLERS(UiWarehouseExtendedPopup, Extended, OpenWarehouseLevelPopup, OnUiItemCountChange)

static int hammerId() { return setting("warehouse_expansion_item_id"); }

void UiWarehouseExtendedPopup::Create() {
    auto popups = PopupManager::Instance();
    if (UserDataManager::GetNextWarehouseLevel()) {
        popups->CreatePopup<UiWarehouseExtendedPopup>(true);
        return;
    }
    auto popup = popups->CreateOkPopup();
    popup->SetTitleFromKey("popup_warehouse_title_extend_max");
    popup->SetBodyTextFromKey("popup_warehouse_mes_extend_max");
}

void UiWarehouseExtendedPopup::OnCreated() {
    Ref<Warehouse> next = UserDataManager::GetNextWarehouseLevel();
    if (!next) return;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int capacity = UserDataManager::GetWarehouseCapacity(true);
    beforeText->text = formatAmount(capacity);
    afterText->text = formatAmount(capacity + next->capacity);
    beforeLevelText->text = texts.GetText("common_level_short", next->id - 1);
    afterLevelText->text = texts.GetText("common_level_short", next->id);
    Ref<Item> hammer = ItemHolder::INSTANCE->FindById(hammerId());
    hammerPriceText->text =
        texts.GetText("popup_warehouse_mes_extend_hammer_rate", hammer ? hammer->jewel : 1);
    OnUiItemCountChange();
}

void UiWarehouseExtendedPopup::OnUiItemCountChange() {
    Ref<Warehouse> next = UserDataManager::GetNextWarehouseLevel();
    if (!next) return;
    int held = UserDataManager::GetItemCount(hammerId()), needed = next->required_item_num;
    hammerCountText->text = LocalizeHolder::INSTANCE->GetText(
        held < needed ? "common_ratio_not_enough" : "common_ratio", held, needed);
    hammerPriceText->object.show(held < needed);
}

void UiWarehouseExtendedPopup::Extended() {
    Ref<Warehouse> next = UserDataManager::GetNextWarehouseLevel();
    if (!next) return;
    int hammer = hammerId(), needed = next->required_item_num;
    Map<int, int> cost;
    cost.set(hammer, needed);
    if (!canPay(cost, 0, {this, &UiWarehouseExtendedPopup::Extended})) return;

    UserDataManager::AddWarehouseLevel();
    UserDataManager::UseItem(hammer, needed);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(hammer);
    ExpandWarehouseReq request;
    request.updatedStatus = status->ConvertToHash();
    request.consumedItemID = hammer;
    request.consumedItemAmount = needed;
    request.itemCountResult = UserDataManager::GetItemCount(hammer);
    NetworkManager::Instance()->ExpandWarehouse(request);
    ShowResult();
}

void UiWarehouseExtendedPopup::ShowResult() {
    auto base = object.get<UiPopupScript>();
    auto popup = PopupManager::Instance()->CreateOkPopup({base, [base] { base->Close(); }});
    popup->SetTitleFromKey("popup_warehouse_title_extend_result");
    auto content = instantiate(resultContent);
    content->SetUp(UserDataManager::GetWarehouseCapacity(true));
    popup->SetContent(content->object);
}

void UiWarehouseExtendedPopup::OpenWarehouseLevelPopup() {
    PopupManager::Instance()->CreatePopup<UiWarehouseLevelPopup>(true);
}
