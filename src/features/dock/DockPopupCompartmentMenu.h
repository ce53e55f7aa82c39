#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class IconCard;
class UiButton;
class UiItemIcon;
class UiTextCountIcon;
class UiTextCountTotal;
enum class DockLoadMethod : int;
struct Ship;

// What can be done with a crate: fill it, or let a coupon, a video or a friend do it.
class DockPopupCompartmentMenu : public Component {
public:
    Event<DockLoadMethod> onLoad;
    Event<> onAskForHelp;
    Handle<IconCard> card;
    Handle<UiItemIcon> itemImage;
    Handle<UiTextCountTotal> itemCountText, couponCountText;
    Handle<UiTextCountIcon> txtCostIcon;  // the experience that filling the crate brings
    Handle<UiButton> useShipCouponBtn, watchShipVideoBtn, askForShipHelpBtn;

    void Open(const Ship& ship, int compartment, const Object& crate, bool isOtherPlayer);
    void Close() { object.hide(); }

    void LoadShipCompartment();
    void UseShipCoupon();
    void WatchShipVideo();
    void AskForShipHelp();

private:
    void Choose(DockLoadMethod method);
};
