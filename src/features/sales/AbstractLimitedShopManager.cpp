#include "features/sales/AbstractLimitedShopManager.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/shop/UiShopArea.h"

COMPONENT(AbstractLimitedShopManager, ShopGroup)
FIELDS(AbstractLimitedShopManager, largeGroup, mediumGroup, smallGroup)
HANDLERS(AbstractLimitedShopManager, RefreshShops, RefreshButtons)

// ---- What is shown
static bool areSame(const List<UiLimitedShopGroup::InitData>& a,
                    const List<UiLimitedShopGroup::InitData>& b) {
    if (a.size() != b.size()) return false;
    for (int i = 0; i < a.size(); ++i)
        if (!a[i].looksLike(b[i])) return false;
    return true;
}

// The shop calls this quite often: if the sales are the same, their objects stay. Only the first ones appear
// one after the other; later, the player may be reading the page, and all come within a frame.
bool AbstractLimitedShopManager::InitContents() {
    List<UiLimitedShopGroup::InitData> sales;
    for (const UiLimitedShopGroup::InitData& sale : CreateShopGroupInitDatas())
        if (sale.hasSomethingLeft()) sales.add(sale);
    float between = std::exchange(isFilled, true) ? 0 : 0.15f;
    if (!std::exchange(isOutdated, false) && areSame(sales, shown)) {
        RefreshButtons();
    } else {
        DestroyShops();
        shown = sales;
        Show(sales.size() > 0);  // first, since pictures are only fetched for what isn't hidden
        showing = start(ShowShops(sales, between));
    }
    return sales.size() > 0;
}

void AbstractLimitedShopManager::DestroyShops() {
    CloseConfirmPopup();
    showing.stop();
    for (const auto& shop : shops) destroyNow(shop->object);
    shops = {};
    shown = {};
}

Routine AbstractLimitedShopManager::ShowShops(List<UiLimitedShopGroup::InitData> sales, float between) {
    ShopBlocker block;
    for (const UiLimitedShopGroup::InitData& sale : sales) {
        if (between > 0) co_await seconds(between);
        int packs = sale.buttonDatas.size();
        auto shop = instantiate(packs == 1 ? largeGroup : packs == 2 ? mediumGroup : smallGroup, range);
        shop->object.name = "Sale" + std::to_string(shops.size() + 1);
        shop->Init(sale);
        shops.add(shop);
    }
}

Handle<UiLimitedShopButton> AbstractLimitedShopManager::FindLimitedShopButton(int id) const {
    for (const auto& shop : shops)
        for (const auto& button : shop->buttons)
            if (button->id() == id) return button;
    return nullptr;
}
void AbstractLimitedShopManager::RefreshButtons() {
    for (const auto& shop : shops)
        for (const auto& button : shop->buttons) button->Refresh(GetStateOf(button->id()));
}

// ---- The next sales
void AbstractLimitedShopManager::OnUpdate() {
    if (!shops.size() || IsPurchasing()) return;
    std::int64_t now = CommonUtil::DeviceTime();
    if (shops.find([now](const Handle<UiLimitedShopGroup>& shop) { return shop->endTime() <= now; }))
        RefreshShops();
}

void AbstractLimitedShopManager::RefreshShops() {
    if (!fetching.running()) fetching = start(FetchShops());
}

// Sales that have ended go even if the request fails: otherwise OnUpdate() would make it again and again.
Routine AbstractLimitedShopManager::FetchShops() {
    CloseConfirmPopup();
    ShopBlocker block;
    co_await SendGetShopsRequest();
    isOutdated = true;
    UiShopArea::instance->InitContents();
    co_await nextFrame();  // with which the shop is filled anew
}
