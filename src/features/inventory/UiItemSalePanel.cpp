#include "features/inventory/UiItemSalePanel.h"

#include <algorithm>

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/ItemSale.h"
#include "core/records/Boost.h"
#include "core/tables/FarmBackgroundHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "farm/services/SpecialItems.h"
#include "features/inventory/FarmViews.h"
#include "features/inventory/ThingDealings.h"
#include "features/inventory/UiChangeXPPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/controls/UiAmountPicker.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiItemSalePanel, Component)
FIELDS(UiItemSalePanel, itemName, itemDetails, amount, saleGroup, txtCountSellPrice, btnSell, btnUse,
       btnChangeBackground, txtChangeBackground, heightWithoutSale)
HANDLERS(UiItemSalePanel, Refresh, RefreshSellPrice, OnBtnSell, OnBtnUse, OnBtnChangeBackground)

void UiItemSalePanel::Init(int id) {
    itemId = id;
    itemName->text = LocalizeHolder::INSTANCE->GetItemName(itemId);
    itemDetails->text = LocalizeHolder::INSTANCE->GetItemGuide(itemId);
    ItemSale sale = ItemSale::Of(itemId);
    saleGroup->show(bool(sale));
    if (std::ranges::find(BOOSTS, Boost(itemId)) != std::end(BOOSTS)) MakeRoomForUse();
    Ref<FarmBackground> background = FarmBackgroundHolder::INSTANCE->FindByItemId(itemId);
    btnChangeBackground->object.show(bool(background));
    if (background) ShowBackground(*background);
    if (!sale && !background) object.size.y = heightWithoutSale;
    float guideHeight = std::max(itemDetails->preferredSize().y, itemDetails->object.size.y);
    object.size.y += guideHeight - std::exchange(itemDetails->object.size.y, guideHeight);
    if (sale) ShowSale(sale);
    RefreshSellPrice();
}

// ---- Giving some away
void UiItemSalePanel::ShowSale(const ItemSale& sale) {
    btnSell->object.find("Text")->get<Text>()->text = LocalizeHolder::INSTANCE->GetText(
        sale.IsForCoins() ? "menu_item_button_sell" : "menu_item_button_trade");
    int half = (CountDirectory::GetUIItemCount(itemId) + 1) / 2;
    amount->Init(1, MostToSell(sale), sale.IsForCoins() ? half : 1);
}
int UiItemSalePanel::MostToSell(const ItemSale& sale) const {
    return std::min(CountDirectory::GetUIItemCount(itemId), sale.Most());
}
void UiItemSalePanel::Refresh() {
    if (ItemSale sale = ItemSale::Of(itemId)) amount->Init(1, MostToSell(sale), amount->amount);
    RefreshSellPrice();
}
void UiItemSalePanel::RefreshSellPrice() {
    ItemSale sale = ItemSale::Of(itemId);
    if (!sale) return;
    txtCountSellPrice->SetSprite(
        SpriteDirectory::Instance()->GetPresentSprite(sale.payment, ItemSale::CouponId()));
    txtCountSellPrice->SetCount(sale.Price(amount->amount));
    btnSell->interactable = amount->amount <= MostToSell(sale);
}

void UiItemSalePanel::OnBtnSell() {
    ItemSale sale = ItemSale::Of(itemId);
    int count = amount->amount;
    Vec2 from = btnSell->object.center();
    ThingDealings::ClosePanel();
    if (sale.IsForCoins())
        ThingDealings::Sell(sale, count, from);
    else
        PopupManager::Instance()->CreatePopup<UiChangeXPPopup>(true)->Init(sale, count, from);
}

// ---- Items that give a boost can also be used
void UiItemSalePanel::MakeRoomForUse() {
    btnUse->object.show();
    btnSell->object.resize(btnUse->object.size);
    btnSell->object.position.x = -btnUse->object.position.x;
}
void UiItemSalePanel::OnBtnUse() {
    ThingDealings::ClosePanel();
    service<SpecialItems>().OpenPopup();
}

// ---- Views of the farm
void UiItemSalePanel::ShowBackground(const FarmBackground& background) {
    bool isCurrent = FarmViews::IsCurrent(background);
    btnChangeBackground->interactable = !isCurrent || !background.is_default_background;
    txtChangeBackground->text = LocalizeHolder::INSTANCE->GetText(
        isCurrent || background.is_default_background ? "menu_item_default_background"
                                                      : "menu_item_change_background");
}

// For a view that is chosen for the first time, its story takes the place of the question.
void UiItemSalePanel::OnBtnChangeBackground() {
    Ref<FarmBackground> background = FarmBackgroundHolder::INSTANCE->FindByItemId(itemId);
    ThingDealings::ClosePanel();
    if (FarmViews::IsUntold(*background)) return FarmViews::Change(*background);
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto popups = PopupManager::Instance();
    popups->CreateYesNoPopup(texts.GetText("menu_item_change_background_confirm_title"),
                             texts.GetText("menu_item_change_background_confirm_body"),
                             {popups, [background] { FarmViews::Change(*background); }});
}
