#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Text;
class UiPriceButton;
class UiShopConfirmItemPanel;
class UiTextSetValueFromKey;
struct LimitedShopItemGroup;

// Before a pack is bought: all that is in it, one below the other. Whoever opened it closes it.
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
