#pragma once

#include "features/shop/ShopGroup.h"

class UiWelcomePackPopup;
class WelcomeShopGroup;

// Packs for new players in the shop. Each can be bought once, for a few days after the level that brought it.
class WelcomePackManager : public ShopGroup {
public:
    Handle<WelcomeShopGroup> group;  // a template

    // Announces new packs and, once, those that end within a day. False if there is nothing to announce.
    static bool ShowWelcomePopupsIfNecessary();

    bool InitContents() override;

    void OnUpdate() override;

private:
    void OnShopButtonClick(int packageId);
    void OnWelcomePackPopupBtnOk(int packageId);
    Routine Buy(int packageId, std::string productId);
    List<int> shown;
    Handle<UiWelcomePackPopup> welcomePackPopup;
};
