#pragma once

#include "features/shop/ShopGroup.h"

class UiWelcomePackPopup;
class WelcomeShopGroup;

// Packs for new players in the shop. Each can be bought once, for a few days after the level that brought it.
class WelcomePackManager : public ShopGroup {
public:
    Handle<WelcomeShopGroup> group;  // a template

    // Tells of new packs, and of those that are there for one more day; false if there is nothing to tell.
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
