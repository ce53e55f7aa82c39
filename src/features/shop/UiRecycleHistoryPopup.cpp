#include "features/shop/UiRecycleHistoryPopup.h"

#include <algorithm>

#include "core/UserDataManager.h"
#include "core/records/RecycleData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/RecycleShopHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/shop/RecycleHistoryRow.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiRecycleHistoryPopup, Component)
FIELDS(UiRecycleHistoryPopup, rows, empty, emptyText, changeText, recycleRow, tradeRow)
HANDLERS(UiRecycleHistoryPopup, ChangeHistory)

static constexpr int MOST = 15;

void UiRecycleHistoryPopup::ChangeHistory() {
    showsTrades = !showsTrades;
    Show();
}

void UiRecycleHistoryPopup::Show() {
    for (const auto& row : rows->all<RecycleHistoryRow>()) destroyNow(row->object);
    if (showsTrades)
        ShowTrades();
    else
        ShowRecycled();
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    object.get<UiPopupScript>()->SetTitle(
        texts.GetText(showsTrades ? "shop_trade_history" : "shop_recycle_history"));
    changeText->text = texts.GetText(showsTrades ? "menu_deco_recycle_text" : "menu_recycle_shop_tab_header");
    empty->show(!rows->below<RecycleHistoryRow>());
    emptyText->text =
        texts.GetText(showsTrades ? "menu_shop_recycle_shop_no_history" : "menu_shop_recycle_no_history");
}

void UiRecycleHistoryPopup::ShowTrades() {
    List<Ref<RecycleShopHistory>> trades = UserDataManager::GetRecycleShopHistories();
    for (int i = 0; trades && i < std::min(trades.size(), MOST); ++i)
        if (Ref<RecycleShopJson> offer = RecycleShopHolder::INSTANCE->FindById(trades[i]->recycleShopId))
            instantiate(tradeRow, rows)
                ->Init({offer->present_count, offer->present_id_in_type, offer->present_type},
                       trades[i]->purchasedAt, offer->GetRecyclePointCost());
}

void UiRecycleHistoryPopup::ShowRecycled() {
    List<Ref<RecycleHistory>> recycled = UserDataManager::GetRecycleHistories();
    for (int i = 0; recycled && i < std::min(recycled.size(), MOST); ++i)
        instantiate(recycleRow, rows)
            ->Init({recycled[i]->decoCount, recycled[i]->decoId, PresentType::DECO}, recycled[i]->recycledAt,
                   recycled[i]->recyclePoint);
}
