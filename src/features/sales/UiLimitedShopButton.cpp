#include "features/sales/UiLimitedShopButton.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/system/WebPicture.h"
#include "features/sales/ShopButtonItems.h"
#include "features/shop/PicnicMark.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/UiTextCountIcon.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiLimitedShopButton, Component)
FIELDS(UiLimitedShopButton, button, ground, rainbowLargeButtonBG, txtTitle, txtPostBuyText, price, buyCount,
       postBuyDisplay, picnicMark, items, mainItems, notMainItems)
HANDLERS(UiLimitedShopButton, OnClick)

void UiLimitedShopButton::Init(const InitData& its) {
    data = its;
    txtTitle->text = data.title;
    data.price.ShowOn(*price);
    ShowGoods();
    if (!data.bgImageUrl.empty()) start(LoadGround(data.bgImageUrl));

    Refresh(data.state);
}

List<int> UiLimitedShopButton::Decos() const {
    List<int> decos;
    for (const Ref<LimitedShopItem>& item : data.items)
        if (item->presentType == PresentType::DECO) decos.add(item->presentCode);
    return decos;
}

void UiLimitedShopButton::ShowGoods() {
    constexpr int MOST_MAIN = 2;
    List<PresentBoxItem> main, others;
    for (const Ref<LimitedShopItem>& item : data.items) {
        bool standsOut = mainItems && item->highlight && main.size() < MOST_MAIN;
        (standsOut ? main : others).add({item->presentAmount, item->presentCode, item->presentType});
    }
    if (main.size()) {
        ground->sprite = rainbowLargeButtonBG;
        mainItems->Init(main);
    }
    (main.size() || !notMainItems ? items : notMainItems)->Init(others);
}

Routine UiLimitedShopButton::LoadGround(std::string url) {
    static Map<std::string, Ref<Sprite>> loaded;  // kept, since the shop is filled anew quite often
    if (!loaded.has(url)) {
        WebPicture picture(url);
        co_await picture.load();
        if (Ref<Sprite> sprite = picture.sprite()) loaded.set(url, sprite);
    }
    if (Ref<Sprite> sprite = loaded.get(url)) ground->sprite = sprite;
}

void UiLimitedShopButton::Refresh(const State& state) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    bool canBuy = state.canBuy(), isSoldOut = state.remainingPurchaseCount <= 0;
    txtPostBuyText->text = texts.GetText(isSoldOut ? "menu_shop_label_purchased" : "menu_shop_label_obtain");
    postBuyDisplay->show(!canBuy);
    button->interactable = canBuy;
    txtTitle->object.show(canBuy);
    price->object.show(canBuy);
    picnicMark->Watch(canBuy ? Decos() : List<int>());
    price->SetNotEnoughColorActive(!data.price.CheckHaveEnough());
    if (!buyCount) return;
    buyCount->object.show(canBuy);
    buyCount->SetSubstitution(std::to_string(state.remainingPurchaseCount));
}

void UiLimitedShopButton::OnClick() { data.OnBtnTouch(data.id); }
