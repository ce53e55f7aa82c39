#pragma once

#include "core/CommonUtil.h"
#include "features/sales/UiLimitedShopGroup.h"
#include "features/shop/ShopGroup.h"

// Base of the shop's sales for a limited time. They appear one after the other in `range`, and are fetched
// again when one ends or the server has others.
class AbstractLimitedShopManager : public ShopGroup {
public:
    Handle<UiLimitedShopGroup> largeGroup, mediumGroup, smallGroup;  // templates, for one pack, two, or more

    bool InitContents() override;
    void RefreshShops();
    void RefreshButtons();  // shows what the player can still buy and pay for

    void OnUpdate() override;

protected:
    virtual List<UiLimitedShopGroup::InitData> CreateShopGroupInitDatas() { return {}; }
    virtual UiLimitedShopButton::State GetStateOf(int /*buttonId*/) const { return {}; }
    virtual ServerReply SendGetShopsRequest() { return ServerReply::Done(); }
    virtual void CloseConfirmPopup() {}
    Handle<UiLimitedShopButton> FindLimitedShopButton(int id) const;  // none if it isn't shown
    virtual bool IsPurchasing() const { return false; }  // while true, a sale stays beyond its end

    // The shops that are open now, in the order in which they are shown.
    template <class Shop>
    static List<Ref<Shop>> OpenOnes(const List<Ref<Shop>>& shops);

private:
    void DestroyShops();
    Routine ShowShops(List<UiLimitedShopGroup::InitData> sales, float between);
    Routine FetchShops();
    List<UiLimitedShopGroup::InitData> shown;  // all sales that are there or about to appear
    List<Handle<UiLimitedShopGroup>> shops;
    bool isFilled = false;    // it has looked for sales at least once
    bool isOutdated = false;  // the server's list has come anew
    Routine showing, fetching;
};

template <class Shop>
List<Ref<Shop>> AbstractLimitedShopManager::OpenOnes(const List<Ref<Shop>>& shops) {
    List<Ref<Shop>> open;
    if (!shops) return open;
    std::int64_t now = CommonUtil::DeviceTime();
    for (const Ref<Shop>& shop : shops)
        if (shop->startTime <= now && now < shop->endTime) open.add(shop);
    open.sort([](const Ref<Shop>& a, const Ref<Shop>& b) {
        return a->displayOrder != b->displayOrder ? a->displayOrder < b->displayOrder
                                                  : a->startTime > b->startTime;
    });
    return open;
}
