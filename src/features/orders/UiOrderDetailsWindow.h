#pragma once

#include "core/UserDataManager.h"
#include "engine/scene/Routine.h"

class Image;
class OrderGuest;
class Text;
class UiButton;
class UiOrderItemIcon;
struct ColorVar;
struct OrderData;

// The chosen order: who wants what, what it pays, and the button that sends it off.
class UiOrderDetailsWindow : public Component {
public:
    Ref<ColorVar> bonusColor;  // for amounts that an event raises
    Handle<OrderGuest> customer;
    Handle<Text> txtTitle, txtCoin, txtExp;
    Handle<Object> iconsParent;
    Handle<UiOrderItemIcon> iconTemplate;
    Handle<Image> handedOverThing;  // a template
    Handle<UiButton> btnOk;
    Handle<UiButton> btnReload;  // replaces the order by another one, for watching a video

    void Init(const Ref<OrderData>& order, const std::string& senderName);
    void SetOrderBonusRates(int xpRate, int coinRate);
    void RefreshAmounts();
    static constexpr float HAND_OVER_SECONDS = 0.5f;
    // What was ordered flies to its customer's slip, over the page.
    void HandOver(const Object& customerSlip, Object& page, const Action<>& onArrived) const;

    void OnStarted() override;

private:
    void ShowIcons(bool isAnotherOrder);
    void ShowReward();
    Routine CheckReload();
    void ShowReload();

    Ref<OrderData> order;
    List<Handle<UiOrderItemIcon>> icons;
    int xpBonusRate = UserDataManager::ORDER_NORMAL_BONUS_RATE, coinBonusRate = xpBonusRate;
};
