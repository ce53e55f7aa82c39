#include "features/orders/UiOrderDetailsWindow.h"

#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/OrderEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"
#include "features/items/UiItemIcon.h"
#include "features/orders/OrderGuest.h"
#include "features/orders/UiOrderItemIcon.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/ColorVar.h"

COMPONENT(UiOrderDetailsWindow, Component)
FIELDS(UiOrderDetailsWindow, bonusColor, customer, txtTitle, txtCoin, txtExp, iconsParent, iconTemplate,
       handedOverThing, btnOk, btnReload)

void UiOrderDetailsWindow::OnStarted() { start(CheckReload()); }

// The reload button is only there while a video is available.
Routine UiOrderDetailsWindow::CheckReload() {
    for (;;) {
        ShowReload();
        co_await seconds(5);
    }
}
void UiOrderDetailsWindow::ShowReload() {
    btnReload->object.show(UserDataManager::CanWatchRewardVideo(RewardVideoType::ORDER_SHORTEN));
}

void UiOrderDetailsWindow::Init(const Ref<OrderData>& of, const std::string& senderName) {
    bool isAnotherOrder = !order || order->id != of->id || order->orderId != of->orderId;
    order = of;
    customer->Show(order->orderId);
    txtTitle->text = senderName;
    ShowIcons(isAnotherOrder);
    ShowReward();
    RefreshAmounts();
    ShowReload();  // the player may have watched the last available video to get this order
}

void UiOrderDetailsWindow::ShowIcons(bool isAnotherOrder) {
    while (icons.size() < order->ingredients.size()) icons.add(instantiate(iconTemplate, iconsParent));
    for (int i = 0; i < icons.size(); ++i) {
        bool isUsed = i < order->ingredients.size();
        icons[i]->object.show(isUsed);
        if (isUsed) icons[i]->SetItemId(order->ingredients[i]->itemId);
        if (isUsed && isAnotherOrder) icons[i]->DoBounce();
    }
}

// If something is missing, the button offers to buy it, in another colour.
void UiOrderDetailsWindow::RefreshAmounts() {
    if (!order) return;
    bool isAllThere = true;
    for (int i = 0; i < order->ingredients.size(); ++i) {
        const OrderIngredient& needed = *order->ingredients[i];
        icons[i]->SetAmounts(CountDirectory::GetUIItemCount(needed.itemId), needed.amount);
        isAllThere &= CountDirectory::CheckHaveEnoughItem(needed.itemId, needed.amount);
    }
    std::string face = isAllThere ? "button_green" : "button_orange";
    btnOk->SetSprite(findSprite(face), findSprite(face + "_pressed"), findSprite("button_disabled"));
    btnOk->object.find("Icon")->get<Image>()->sprite =
        findSprite(isAllThere ? "icon_deliver" : "icon_basket");
    btnOk->object.find("Text")->get<Text>()->text = LocalizeHolder::INSTANCE->GetText(
        isAllThere ? "menu_order_button_deliver" : "menu_order_button_missing");
}

void UiOrderDetailsWindow::HandOver(const Object& customerSlip, Object& page,
                                    const Action<>& onArrived) const {
    constexpr float FLIGHT = HAND_OVER_SECONDS;
    for (const Handle<UiOrderItemIcon>& icon : icons) {
        if (!icon->object.shown()) continue;
        const Image& picture = *icon->imgIcon->iconImage;
        auto thing = instantiate(handedOverThing, page);
        thing->sprite = picture.sprite;
        Object& flying = thing->object;
        flying.moveWorld(picture.object.center());
        Vec2 to = flying.position + customerSlip.center() - flying.center();
        tween()
            .to(flying, &Object::position, onlyX(to.x), FLIGHT)
            .ease(Ease::InQuad)
            .with(flying, &Object::position, onlyY(to.y), FLIGHT)
            .ease(Ease::OutQuad)
            .with(flying, &Object::scale, {0.4f, 0.4f}, FLIGHT)
            .ease(Ease::InQuad)
            .call({thing, [thing] { destroy(thing->object); }});
    }
    tween().wait(FLIGHT).call(onArrived);
}

void UiOrderDetailsWindow::SetOrderBonusRates(int xpRate, int coinRate) {
    xpBonusRate = xpRate;
    coinBonusRate = coinRate;
    ShowReward();
}

void UiOrderDetailsWindow::ShowReward() {
    if (!order) return;
    auto show = [this](Text& label, int amount, int rate) {
        std::string text = formatAmount(amount);
        bool isRaised = rate > UserDataManager::ORDER_NORMAL_BONUS_RATE;
        label.text = isRaised ? CommonUtil::CreateColorText(bonusColor->value, text) : text;
    };
    // Despite their names, these return the whole pay, not only the bonus for the kitchens' grades.
    int xp = UserDataManager::CalcExtraGradeUpXPBonus(order->ingredients);
    int coins = UserDataManager::CalcExtraGradeUpCoinBonus(order->ingredients);
    show(*txtExp, UserDataManager::CalcBonusOrderXp(xp, xpBonusRate), xpBonusRate);
    show(*txtCoin, UserDataManager::CalcBonusOrderCoin(coins, coinBonusRate), coinBonusRate);
}
