#include "features/mainscreen/MainPages.h"

#include "engine/base/Log.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/MenuBase.h"
#include "features/mainscreen/ShopTabs.h"
#include "features/mainscreen/UIFarmArea.h"
#include "net/services/FarmVisits.h"

static Handle<MenuBase> pager() { return MenuBase::Instance; }

Handle<Object> MainPages::GetMenu(MainPage page) { return pager() ? pager()->GetMenu(page) : nullptr; }
MainPage MainPages::menuIndex() { return pager() ? pager()->currentMenuIndex() : MainPage::Farm; }

bool MainPages::MenuScroll(MainPage to, const Action<>& onArrive, const Action<>& onReplaced) {
    logInfo("To page " + std::to_string(int(to)));
    return pager() && pager()->MoveMenu(to, onArrive, onReplaced);
}

// If the player is visiting another farm, ends the visit, calls `next` at home and returns true.
template <class F>
static bool goesHomeFirst(const F& next) {
    return service<FarmVisits>().LeaveFor({pager(), next});
}

bool MainPages::DeployDeco(int decoId) {
    if (goesHomeFirst([decoId] { DeployDeco(decoId); })) return true;
    if (!MenuScroll(MainPage::Farm)) return false;
    FarmEvent::Instance->move->StartPlacing(decoId);
    return true;
}

// ---- The shop's tab is chosen first, so that it is there when the page comes into sight.
static bool gotoShop(void (ShopTabs::*show)()) {
    (service<ShopTabs>().*show)();
    return MainPages::MenuScroll(MainPage::Shop);
}
bool MainPages::GotoSpecialShop() { return gotoShop(&ShopTabs::ShowSpecialShop); }
bool MainPages::GotoJewelShop() { return gotoShop(&ShopTabs::ShowJewelShop); }
bool MainPages::GotoDailyAndJewelShop() { return gotoShop(&ShopTabs::ShowDailyAndJewelShop); }
bool MainPages::GotoDressUpShop() { return gotoShop(&ShopTabs::ShowDressUpShop); }
bool MainPages::GotoLotteryShop() { return gotoShop(&ShopTabs::ShowLotteryShop); }
bool MainPages::GotoTradeShop() { return gotoShop(&ShopTabs::ShowTradeShop); }

bool MainPages::GotoFarmOpenDock(const Ref<GameEvent>& openDockEvent) {
    if (goesHomeFirst([openDockEvent] { GotoFarmOpenDock(openDockEvent); })) return true;
    openDockEvent->Raise();
    return MenuScroll(MainPage::Farm);
}
bool MainPages::GotoFarmOpenSecretFlowerGarden() {
    if (goesHomeFirst([] { GotoFarmOpenSecretFlowerGarden(); })) return true;
    Action<> open{[] { UIFarmArea::Instance->DoOpenSecretFieldPopup(); }};
    bool isHere = menuIndex() == MainPage::Farm;
    if (!MenuScroll(MainPage::Farm, open)) return false;
    if (isHere) open();
    return true;
}
