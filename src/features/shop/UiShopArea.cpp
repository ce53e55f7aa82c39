#include "features/shop/UiShopArea.h"

#include <algorithm>
#include <cmath>

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/draw/Canvas.h"
#include "engine/system/AtStart.h"
#include "engine/touch/ScrollView.h"
#include "features/mainscreen/ShopTabs.h"
#include "features/shop/ShopGroup.h"
#include "features/shop/UiShopItemConfirmPopup.h"
#include "net/ShopModule.h"
#include "ui/buttons/RadioButton.h"
#include "ui/controls/BadgeCount.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiShopArea, Component)
FIELDS(UiShopArea, tabs, welcomes, page, jewels, blocker, newShopItemsCount)
HANDLERS(UiShopArea, InitContents, ShowTab, OnEventGotoShopArea)

Handle<UiShopArea> UiShopArea::instance;

// ---- Ways to a counter
namespace {

struct ShopCounters : ShopTabs {
    using Tab = UiShopArea::ShopTabType;
    static void Open(Tab tab) {
        if (UiShopArea::instance) UiShopArea::instance->OpenTab(tab);
    }
    void ShowSpecialShop() override { Open(Tab::SPECIAL); }
    void ShowDailyAndJewelShop() override { Open(Tab::JEWEL_DAILY); }
    void ShowDressUpShop() override { Open(Tab::CHARA_DRESS); }
    void ShowLotteryShop() override { Open(Tab::LOTTERY); }
    void ShowTradeShop() override { Open(Tab::POINT_TRADE); }
    void ShowJewelShop() override {
        if (UiShopArea::instance) UiShopArea::instance->ShowJewelShop();
    }
};
const AtStart atStart([] { provided<ShopTabs> = make<ShopCounters>(); });

}  // namespace

Handle<RadioButton> UiShopArea::ButtonOf(int tab) const { return tabs->child(tab)->get<RadioButton>(); }
Handle<ScrollView> UiShopArea::ViewOf(ShopTabType tab) const {
    return page->child(int(tab))->get<ScrollView>();
}

void UiShopArea::OpenTab(ShopTabType tab) {
    scrolling.stop();
    if (!tabs->child(int(tab))->shown()) return;
    ButtonOf(int(tab))->SetDown();
    ViewOf(tab)->setProgress({0, 1});
}

void UiShopArea::ShowTab(int tab) {
    scrolling.stop();
    for (int i = 0; i < page->childCount(); ++i) {
        // The other counters are invisible, but still handle events.
        page->child(i)->get<Canvas>()->enable(i == tab);
        welcomes->child(i)->show(i == tab);
    }
}

void UiShopArea::ShowJewelShop() {
    OpenTab(ShopTabType::JEWEL_DAILY);
    scrolling = start(ScrollTo(ViewOf(ShopTabType::JEWEL_DAILY), jewels));
}

// Scrolls until `target` is at the top, as far as the page reaches. A finger on the page ends it.
Routine UiShopArea::ScrollTo(Handle<ScrollView> view, Handle<Object> target) {
    constexpr float NEAR = 0.0005f, PART_OF_WAY = 0.16f;
    Object& content = *view->content;
    content.get<AutoLayout>()->layout();
    float hidden = content.rect().size.y - view->object.rect().size.y;
    if (hidden <= 0) co_return;
    float top = content.toOwn(target->toWorld(target->rect().max())).y;
    float to = std::clamp(1 + top / hidden, 0.f, 1.f);
    while (!view->dragging()) {
        float way = to - view->progress().y;
        if (std::abs(way) < NEAR) co_return;
        view->setProgress({0, view->progress().y + way * PART_OF_WAY});
        co_await nextFrame();
    }
}

// ---- What is sold
void UiShopArea::OnCreated() { instance = this; }
void UiShopArea::OnStarted() { InitContents(); }

void UiShopArea::OnUpdate() {
    if (!std::exchange(wantToInitContents, false)) return;
    // An open question may be about goods that are no longer there.
    if (auto question = PopupManager::Instance()->GetPopup<UiShopItemConfirmPopup>()) question->Close();
    for (int tab = 0; tab < tabs->childCount(); ++tab) InitTabContents(tab);
    ShowSelectedTab();
    RefreshShopBadgeCount();
}

void UiShopArea::InitTabContents(int tab) {
    bool isOpen = false;
    ViewOf(ShopTabType(tab))->changeInPlace([&] {
        for (const auto& group : page->child(tab)->all<ShopGroup>()) {
            bool hasGoods = group->InitContents();
            group->Show(hasGoods);
            isOpen |= hasGoods && group->opensTab;
        }
    });
    tabs->child(tab)->show(isOpen);
}

// Chooses the first tab if the chosen one is hidden now.
void UiShopArea::ShowSelectedTab() {
    int first = -1;
    for (int tab = tabs->childCount() - 1; tab >= 0; --tab) {
        if (!tabs->child(tab)->shown()) continue;
        if (ButtonOf(tab)->IsDown()) return;
        first = tab;
    }
    if (first >= 0) ButtonOf(first)->SetDown();
}

void UiShopArea::AddShopBlocker() {
    ++numShopBlockers;
    blocker->show();
}
void UiShopArea::RemShopBlocker() {
    numShopBlockers = std::max(numShopBlockers - 1, 0);
    blocker->show(numShopBlockers > 0);
}

// ---- What is new
void UiShopArea::RefreshShopBadgeCount() {
    using U = UserDataManager;
    newShopItemsCount->SetCount(!U::GetDailyShopSeen() + !U::GetLimitedShopSeen() +
                                !U::GetVirtualCurrencyLimitedShopSeen() + !U::GetWelcomePackSeen());
}

void UiShopArea::OnEventGotoShopArea() {
    if (!newShopItemsCount->count) return;
    UserDataManager::SetDailyShopSeen();
    UserDataManager::SetLimitedShopSeen();
    UserDataManager::SetVirtualCurrencyLimitedShopSeen();
    UserDataManager::SetWelcomePacksSeen();
    newShopItemsCount->SetCount(0);
    NetworkManager::Instance()->shopModule->CheckAllShops();
}
