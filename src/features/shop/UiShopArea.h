#pragma once

#include "engine/scene/Routine.h"

class BadgeCount;
class RadioButton;
class ScrollView;

// The shop: a page with some counters. Each has its tab, its keeper with a word of welcome, and its goods,
// which lie there in groups (ShopGroup.h). A counter without goods is hidden.
class UiShopArea : public Component {
public:
    enum class ShopTabType { SPECIAL, JEWEL_DAILY, LOTTERY, CHARA_DRESS, POINT_TRADE };
    static Handle<UiShopArea> instance;  // none outside the main scene

    Handle<Object> tabs, welcomes, page;  // with a child for each counter
    Handle<Object> jewels;                // the jewels on their counter, to which ShowJewelShop() scrolls
    Handle<Object> blocker;
    Ref<BadgeCount> newShopItemsCount;  // kinds of offers with something new

    // Fills the shop anew with the next frame, once for all calls.
    void InitContents() { wantToInitContents = true; }
    void OpenTab(ShopTabType tab);  // scrolled to its top; does nothing if the counter is hidden
    void ShowJewelShop();
    void AddShopBlocker();
    void RemShopBlocker();

    void ShowTab(int tab);       // a tab was pressed
    void OnEventGotoShopArea();  // the player opens the shop, so nothing counts as new any more

    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;

private:
    void InitTabContents(int tab);
    void ShowSelectedTab();
    void RefreshShopBadgeCount();
    Handle<RadioButton> ButtonOf(int tab) const;
    Handle<ScrollView> ViewOf(ShopTabType tab) const;
    Routine ScrollTo(Handle<ScrollView> view, Handle<Object> target);

    bool wantToInitContents = false;
    int numShopBlockers = 0;
    Routine scrolling;
};

// Blocks touches on the shop for as long as it exists.
class ShopBlocker {
public:
    ShopBlocker() {
        if (UiShopArea::instance) UiShopArea::instance->AddShopBlocker();
    }
    ~ShopBlocker() {
        if (UiShopArea::instance) UiShopArea::instance->RemShopBlocker();
    }
    ShopBlocker(const ShopBlocker&) = delete;
    ShopBlocker& operator=(const ShopBlocker&) = delete;
};
