#include "features/sales/UiLimitedShopConfirmPopup.h"

#include "core/records/LimitedShopEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/shop/ShopPrice.h"
#include "features/shop/UiShopConfirmItemPanel.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/texts/UiTextCountIcon.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiLimitedShopConfirmPopup, Component)
FIELDS(UiLimitedShopConfirmPopup, title, question, remainingCount, panels, panel, btnOk)
HANDLERS(UiLimitedShopConfirmPopup, OnBtnOk)

void UiLimitedShopConfirmPopup::Init(const LimitedShopItemGroup& pack, const Action<>& onBtnConfirmClick) {
    OnBtnConfirmClick = onBtnConfirmClick;
    title->text = pack.text;
    question->SetSubstitution(LocalizeHolder::INSTANCE->GetText("menu_shop_buy_confirm_set"));
    remainingCount->SetSubstitution(std::to_string(pack.GetRemainingPurchaseCount()));
    for (const Ref<LimitedShopItem>& item : pack.items)
        instantiate(panel, panels)->Init({item->presentAmount, item->presentCode, item->presentType});
    ShopPrice{.currency = ShopCurrencyType::REAL, .productId = pack.productId}.ShowOn(*btnOk->price);
}
