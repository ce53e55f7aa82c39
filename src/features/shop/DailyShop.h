#pragma once

#include "features/shop/ShopGroup.h"

class UiLockedShopButton;
class UiShopButton;
class UiShopMenuGroup;
class UiTextTimeProgress;
struct DailyShopItem;
struct UpdatedStatus;

// The goods of the day. Each can be bought once; higher levels open more places on the shelf.
class DailyShop : public ShopGroup {
public:
    Handle<UiShopMenuGroup> goods;
    Handle<UiTextTimeProgress> txtTimeUntilDailyShopUpdate;
    // Templates:
    Handle<UiShopButton> button, freeButton, pickupButton;
    Handle<UiLockedShopButton> lockedButton;

    bool InitContents() override;
    void OnEventRefreshDailyShop(int id, int ignored);  // the server has other goods

    static std::int64_t NextReset(std::int64_t after);

    void OnStarted() override;

private:
    void AddGoods(const Ref<DailyShopItem>& offer);
    void Buy(const Ref<DailyShopItem>& offer, const UpdatedStatus& status);
    Routine WatchReset();
    Routine RefreshDailyShop(int id);
    List<Ref<DailyShopItem>> offers;
};
