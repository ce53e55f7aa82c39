#pragma once

#include "engine/scene/Routine.h"

class BadgeCount;
class RadioButton;
class ScrollView;

// The shop: a page with some counters. Each has its tab, its keeper with a word of welcome, and its goods,
// which lie there in groups (ShopGroup.h). A counter without goods isn't there.
class UiShopArea : public Component {
public:
    enum class ShopTabType { SPECIAL, JEWEL_DAILY, LOTTERY, CHARA_DRESS, POINT_TRADE };
    static Handle<UiShopArea> instance;  // none outside the main scene

    Handle<Object> tabs, welcomes, page;  // with a child for each counter
    Handle<Object> jewels;                // where they stand on their counter
    Handle<Object> blocker;
    Ref<BadgeCount> newShopItemsCount;

    void InitContents() { wantToInitContents = true; }  // with the next frame, however often it is called
    void OpenTab(ShopTabType tab);                      // at its top, if the counter is there
    void ShowJewelShop();
    void AddShopBlocker();
    void RemShopBlocker();

    void ShowTab(int tab);  // a tab was pressed
    void OnEventGotoShopArea();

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

// The shop can't be touched for as long as one of these is there.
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
