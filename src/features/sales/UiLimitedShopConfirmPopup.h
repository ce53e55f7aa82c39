#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Text;
class UiPriceButton;
class UiShopConfirmItemPanel;
class UiTextSetValueFromKey;
struct LimitedShopItemGroup;

// Asks before a pack is bought, and lists all that is in it. A tap on Buy leaves it open: its opener closes
// it once the purchase begins.
class UiLimitedShopConfirmPopup : public Component {
public:
    Handle<Text> title;
    Handle<UiTextSetValueFromKey> question, remainingCount;
    Handle<Object> panels;
    Handle<UiShopConfirmItemPanel> panel;  // a template
    Handle<UiPriceButton> btnOk;

    void Init(const LimitedShopItemGroup& pack, const Action<>& onBtnConfirmClick);
    void OnBtnOk() { OnBtnConfirmClick(); }

private:
    Action<> OnBtnConfirmClick;
};
