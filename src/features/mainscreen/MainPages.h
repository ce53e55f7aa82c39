#pragma once

#include "core/GameEvent.h"
#include "engine/base/Action.h"
#include "engine/scene/Object.h"

// The pages of the main screen, as they stand side by side.
enum class MainPage : int { Shop, Items, Farm, Orders, Menu };

// What every feature may ask of the main screen's pages. While there is no main scene, nothing is there and
// every move is refused. In the functions' names, `Menu` stands for any page.
struct MainPages {
    static Handle<Object> GetMenu(MainPage page);  // `GetMenu(MainPage::Items)->get<UiItemArea>()`
    static MainPage menuIndex();                   // the open one

    // Slides to a page. True if it is open already or on its way; false while a deco is being moved or
    // another slide has only just begun, and then nothing happens. Once the page stands, `onArrive` is
    // called, or `onReplaced` if the player goes elsewhere meanwhile; neither if the page was open already.
    static bool MenuScroll(MainPage to, const Action<>& onArrive = {}, const Action<>& onReplaced = {});

    // Takes a deco from the stock to a free place on the farm, where the player can go on moving it. False if
    // the farm can't be reached now.
    static bool DeployDeco(int decoId);

    // Tabs of the shop.
    static bool GotoSpecialShop();
    static bool GotoJewelShop();
    static bool GotoDailyAndJewelShop();
    static bool GotoDressUpShop();
    static bool GotoLotteryShop();
    static bool GotoTradeShop();

    static bool GotoFarmOpenDock(const Ref<GameEvent>& openDockEvent);
    static bool GotoFarmOpenSecretFlowerGarden();
};
