#pragma once

#include "features/shop/ShopGroup.h"

class RadioButton;
class UiShopButton;
class UiShopMenuGroup;
struct PointTradeShop;
struct RecycleShopJson;
struct ShopGoods;

// Sells goods for recycle points and for clovers. It is shown once recycling is unlocked, or if the player
// has clovers or a pass, even one that has ended.
class TradeShop : public ShopGroup {
public:
    enum class TradeShopListType { RECYCLE_SHOP, MILE_SHOP };  // MILE_SHOP takes clovers
    Handle<UiShopMenuGroup> goods;
    Handle<UiShopButton> button;  // a template
    Handle<RadioButton> mileTab;
    Handle<Object> btnRecycleShopHistory;

    bool InitContents() override;
    void OnPointTradeShopTabSetDown(int list);
    void OnBtnRecycleTab();  // while recycling is locked, says when it opens
    void RefreshPrices();
    void OnBtnRecycleShopHistory();

private:
    void Fill();
    void Add(const ShopGoods& offer, bool isSoldOut);
    void AddRecycleOffer(const Ref<RecycleShopJson>& row, std::int64_t now);
    void AddPointOffer(const Ref<PointTradeShop>& row);
    TradeShopListType activeTradeShopList = TradeShopListType::RECYCLE_SHOP;
};
