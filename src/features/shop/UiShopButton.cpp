#include "features/shop/UiShopButton.h"

#include "app/SpriteDirectory.h"
#include "core/Rarity.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/inventory/UiArrangeMeter.h"
#include "features/shop/RewardLook.h"
#include "features/shop/ShopPurchase.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiShopButton, Component)
FIELDS(UiShopButton, icon, rarityIcon, title, amountText, stockText, bonusText, rightTopText, postBuyText,
       soundMark, postBuy, arrangeMeter, price, button)
HANDLERS(UiShopButton, OnClick)

// Each of these texts has a label behind it, which is hidden if the text is empty.
static void showLabel(const Handle<Text>& text, const std::string& words) {
    text->text = words;
    text->object.parent()->show(!words.empty());
}

void UiShopButton::Init(const ShopGoods& its) {
    goods = its;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    ShowReward(goods.reward);
    showLabel(stockText,
              goods.stockCount > 0 ? texts.GetText("menu_shop_buy_count_mes_short", goods.stockCount) : "");
    showLabel(bonusText,
              goods.discount > 0 ? texts.GetText("menu_shop_recycle_shop_discount", goods.discount) : "");
    showLabel(rightTopText, goods.rightTopText);
    goods.price.ShowOn(*price);
    postBuy->hide();
}

void UiShopButton::ShowReward(const PresentBoxItem& reward) {
    RewardLook look(reward);
    icon->sprite = look.picture;
    title->text = look.kind;
    showLabel(amountText, look.amount);
    Ref<Deco> deco = look.deco;
    rarityIcon->object.show(deco && deco->rarity >= Rarity::RARE);
    soundMark->show(deco && DecoCharaLinkSeHolder::INSTANCE->FindByDecoId(deco->id));
    arrangeMeter->object.hide();
    if (!deco) return;
    rarityIcon->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::RARITY_ICON, deco->rarity);
    arrangeMeter->ShowDeco(deco->id);
}

void UiShopButton::ShowName(const std::string& name) {
    title->text = name;
    showLabel(amountText, "");
}

void UiShopButton::SetDisabled(const std::string& reason) {
    button->interactable = false;
    price->object.hide();
    arrangeMeter->SetGlowDisabled();
    postBuyText->text = reason;
    postBuy->show();
}

void UiShopButton::RefreshCostNotEnough() { price->SetNotEnoughColorActive(!goods.price.CheckHaveEnough()); }
void UiShopButton::OnClick() {
    goods.place = icon->object.center();
    ShopPurchase::OnShopButtonClick(goods);
}
