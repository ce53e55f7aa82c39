#pragma once

#include "features/sales/AbstractLimitedShopManager.h"

struct UpdatedStatus;
struct VirtualCurrencyLimitedShop;
struct VirtualCurrencyLimitedShopItem;

// Sales for coins and jewels: each thing is sold by itself, through ShopPurchase.
class VirtualCurrencyLimitedShopManager : public AbstractLimitedShopManager {
protected:
    List<UiLimitedShopGroup::InitData> CreateShopGroupInitDatas() override;
    UiLimitedShopButton::State GetStateOf(int itemId) const override;
    ServerReply SendGetShopsRequest() override;
    void CloseConfirmPopup() override;

private:
    UiLimitedShopGroup::InitData DataOf(const VirtualCurrencyLimitedShop& shop);
    void OnLimitedShopBtnTouch(int itemId, std::int64_t endTime);
    void Buy(int itemId, const UpdatedStatus& status);
    Routine OpenBox(ServerReply reply);
};
