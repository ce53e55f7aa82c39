#pragma once

#include "features/sales/AbstractLimitedShopManager.h"

class UiLimitedShopConfirmPopup;

// Sales for money: each pack is a product of the platform's store.
class LimitedShopManager : public AbstractLimitedShopManager {
protected:
    List<UiLimitedShopGroup::InitData> CreateShopGroupInitDatas() override;
    UiLimitedShopButton::State GetStateOf(int packId) const override;
    ServerReply SendGetShopsRequest() override;
    void CloseConfirmPopup() override;
    bool IsPurchasing() const override { return purchasing.running(); }

private:
    UiLimitedShopGroup::InitData DataOf(const LimitedShopList& shop);
    void OnLimitedShopBtnTouch(int packId);
    void OnLimitedShopConfirmPurchase(int packId);
    Routine Buy(int packId, std::string productId);
    Handle<UiLimitedShopConfirmPopup> confirmPopup;
    Routine purchasing;
};
