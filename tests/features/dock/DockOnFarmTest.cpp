#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/records/DockData.h"
#include "core/tables/SettingHolder.h"
#include "engine/robot/Eye.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/dock/DockBuildingManager.h"
#include "features/dock/DockManagers.h"
#include "features/dock/DockPopupManager.h"
#include "features/dock/DockShipManager.h"
#include "features/dock/FarmDockBuilding.h"
#include "features/dock/FarmShip.h"
#include "features/mainscreen/MainPages.h"
#include "features/social/SocialFarmManager.h"
#include "net/DockModule.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/controls/BadgeCount.h"

// A player who has land by the sea, and has heard about the dock.
static const char* const BY_THE_SEA =
    R"({"level": 12, "coins": 5000, "jewels": 50, "land": [1050075], "stories": [21, 22]})";
static const char* const WITH_SHIPS =
    R"({"level": 12, "ships": 2, "stories": [21, 22], "items": {"92001": 9}})";

using State = DockBuildingStateType;
using ShipState = FarmShip::FarmShipState;

class DockOnFarmTest : public GameStage {
protected:
    void OpenAt(const std::string& beginning, Lang language = Lang::EN) {
        Open(beginning, language);
        Look();
    }
    void Look() {
        Run(0.3f);
        dock = FarmEvent::Instance->object.below<DockManagers>();
        Vec2 middle = dock->object.world() + Vec2{100, -60};
        FarmEvent::Instance->camera->SetCameraPosition(IsoGrid::ToCellInside(middle));
        Run(0.5f);
    }
    State Building() const { return dock->buildingManager->GetState(); }
    void TapBuilding() {
        Tap(screenPlace(dock->buildingManager->farmDockBuilding->object));
        Run(0.5f);
    }
    FarmShip& ShipOnFarm(int index) const { return *dock->shipManager->farmShips[index]; }
    static Ref<Ship> Record(int index) { return GameData::INSTANCE->dockData->GetShip(index); }

    // Fills all compartments with coupons, by the same steps as the dock's popup.
    void Load(int index) {
        Ref<Ship> ship = Record(index);
        for (const Ref<ShipItem>& item : ship->items) {
            if (item->loaded) continue;
            UserDataManager::AddExp(item->CalculateXpYielded());
            UserDataManager::UseItem(ShipItem::COUPON_ITEM_ID, 1);
            item->loaded = true;
            network->dockModule->Load(index, item->index, DockLoadMethod::COUPON, ship->IsFullyLoaded());
        }
        Finish();
        dock->popupManager->onShipChanged.raise(index);
    }
    Handle<DockManagers> dock;
};

TEST_F(DockOnFarmTest, TouchingADockThatCantBeBuiltYetSaysWhy) {
    OpenAt(R"({"level": 7, "coins": 5000, "land": [1050075]})");
    EXPECT_EQ(Building(), State::CANT_BUILD);
    TapBuilding();
    See("UiOkPopup");
    Shoot("dock_locked_why");
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    Shoot("dock_locked");
}

TEST_F(DockOnFarmTest, TheMenuOpensTheDockOrSaysWhyItCant) {
    auto goThere = [this] {
        Tap("farm-menu4");
        Run(0.5f);
        Tap("BtnDock/Icon");
        Run(0.5f);
    };
    int neighbour = 0;
    for (auto [beginning, answer] :
         {std::pair{R"({"level": 7})", "Open land by the sea"}, {BY_THE_SEA, "Build a pier by the sea"}}) {
        Open(beginning);
        goThere();
        EXPECT_NE(shownText(*See("UiOkPopup")).find(answer), std::string::npos) << beginning;
        // The neighbours' ids follow that of the server's first player.
        if (!neighbour) neighbour = UserDataManager::GetUserId() + 4;
    }
    auto opens = [] { return findSeen("DockPopup") && !BlockLayer::IsOn(); };
    Open(R"({"level": 12, "ships": 1})");
    goThere();
    EXPECT_FALSE(findSeen("DockPopup"));
    Run(1);
    Tap("UiCharaTalkPopup/BtnSkip");  // the dock's introduction
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiHelpPopup")); }));
    Run(1);
    PressBack();
    ASSERT_TRUE(WaitFor(opens));
    Run(0.5f);
    PressBack();
    Run(0.5f);

    SocialFarmManager::Instance->RequestMoveUserFarm(neighbour);
    ASSERT_TRUE(WaitFor([] { return findSeen("ProfileArea") && !BlockLayer::IsOn(); }));
    MainPages::GotoJewelShop();
    Run(0.5f);
    goThere();
    ASSERT_TRUE(WaitFor(opens));  // the player's own dock, after the visit has ended
    EXPECT_FALSE(findSeen("ProfileArea"));
    EXPECT_FALSE(UserDataManager::OtherUserFarmDataExists());
}

TEST_F(DockOnFarmTest, ThePierIsBuiltInHalfAnHourAndOpened) {
    OpenAt(BY_THE_SEA);
    EXPECT_EQ(Building(), State::UNBUILT);
    TapBuilding();
    See("UiDockConfirmPopup");
    Shoot("dock_ask");
    int coins = UserDataManager::GetCoin();
    Tap("UiDockConfirmPopup/BtnYes");
    Run(0.6f);
    EXPECT_EQ(UserDataManager::GetCoin(), coins - SettingHolder::INSTANCE->GetDockBuildCost());
    EXPECT_EQ(Building(), State::BUILDING);
    Pass(10 * 60);
    Run(0.1f);
    See("UiFollowingTimerGauge");
    Shoot("dock_timer");

    TapBuilding();
    See("UiBuildTimerBalloon");
    Shoot("dock_build");
    PressBack();
    Run(0.3f);
    EXPECT_EQ(Building(), State::BUILDING);
    EXPECT_FALSE(findSeen("UiBuildTimerBalloon"));

    TapBuilding();
    Pass(20 * 60);  // the pier is finished while its timer is open
    Run(0.3f);
    EXPECT_EQ(Building(), State::WAITING_TO_OPEN);
    EXPECT_FALSE(findSeen("UiBuildTimerBalloon"));
    Shoot("dock_ready");
    TapBuilding();
    ASSERT_TRUE(WaitFor([&] { return ShipOnFarm(0).object.active(); }));
    EXPECT_EQ(ShipOnFarm(0).GetState(), ShipState::ARRIVING);
    EXPECT_FALSE(ShipOnFarm(1).object.active());
    Pass(7);
    Run(0.1f);
    Shoot("dock_first_ship");
    Pass(3);
    Run(0.1f);
    EXPECT_EQ(ShipOnFarm(0).GetState(), ShipState::WAITING_FOR_LOAD);

    OpenAgain();
    Look();
    EXPECT_EQ(Building(), State::OPEN);
    EXPECT_EQ(ShipOnFarm(0).GetState(), ShipState::WAITING_FOR_LOAD);
    TapBuilding();
    See("DockPopup");
}

TEST_F(DockOnFarmTest, JewelsFinishThePierAtOnce) {
    OpenAt(BY_THE_SEA);
    TapBuilding();
    Tap("UiDockConfirmPopup/BtnYes");
    Run(0.6f);
    TapBuilding();
    int jewels = UserDataManager::GetTotalJewel();
    Tap("UiBuildTimerBalloon/TimeShortenButton");
    Run(0.5f);
    Tap("TimeShortenDialogPopup/BtnUseCurrency");
    Run(0.6f);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 3);
    EXPECT_EQ(Building(), State::WAITING_TO_OPEN);
    EXPECT_TRUE(FarmEvent::Instance->CompareMode(FarmMode::NONE));
    TapBuilding();
    ASSERT_TRUE(WaitFor([&] { return ShipOnFarm(0).object.active(); }));
}

TEST_F(DockOnFarmTest, AFullShipSailsAndComesHomeWithAPresent) {
    OpenAt(WITH_SHIPS);
    FarmShip& ship = ShipOnFarm(0);
    Vec2 home = ship.object.world();
    EXPECT_EQ(ship.GetState(), ShipState::WAITING_FOR_LOAD);
    Load(0);
    EXPECT_EQ(ship.GetState(), ShipState::DEPARTING);
    Pass(7);
    Run(0.1f);
    EXPECT_GT(ship.object.world().x, home.x + 100);
    Shoot("dock_departure");
    Pass(4);
    Run(0.1f);
    EXPECT_EQ(ship.GetState(), ShipState::AT_SEA);
    EXPECT_EQ(findAsset<BadgeCount>("topShipRewardCount")->count, 0);

    int trip = int(Record(0)->arrivalTime - CommonUtil::DeviceTime()) / 1000;
    Pass(trip - 3);
    Run(0.1f);
    EXPECT_EQ(ship.GetState(), ShipState::ARRIVING);
    Pass(1);
    Run(0.1f);
    Shoot("dock_return");
    Pass(3);
    Run(0.1f);
    EXPECT_EQ(ship.GetState(), ShipState::ARRIVED);
    EXPECT_EQ(ship.object.world(), home);
    EXPECT_EQ(findAsset<BadgeCount>("topShipRewardCount")->count, 1);
    Shoot("dock_reward");
    Tap(screenPlace(ship.object));
    Run(0.5f);
    See("DockPopup");
}

TEST_F(DockOnFarmTest, AFriendsHelpIsShownWithoutANewLogin) {
    OpenAt(WITH_SHIPS);
    Record(1)->SetHelpRequested(2);
    network->dockModule->RequestHelp(1, 2);
    Finish();
    Pass(5 * 3600);  // meanwhile a neighbour fills the crate, and the game asks the server
    ASSERT_TRUE(WaitFor([&] { return Record(1)->items[2]->helpCompleted; }));
    EXPECT_NE(Record(1)->items[2]->helperName, "");
    EXPECT_TRUE(ShipOnFarm(1).helpDisplay->active());
    EXPECT_FALSE(ShipOnFarm(0).helpDisplay->active());
    Shoot("dock_helped");
}

// A friend's farm shows the friend's dock, where the player can only look and help.
TEST_F(DockOnFarmTest, AnotherPlayersDockIsShownByItsRecords) {
    OpenAt(WITH_SHIPS);
    dock->OnEventSetPlayerDockManagersActive(false);
    EXPECT_FALSE(findSeen("FarmDockBuilding") || ShipOnFarm(0).object.active());

    auto theirs = make<DockData>();
    theirs->isOtherPlayer = true;
    theirs->dock->unlocked = true;
    auto ship = theirs->ships.add(make<Ship>());
    auto wish = ship->items.add(make<ShipItem>());
    wish->itemId = 10101;
    wish->itemCount = 2;
    wish->helpRequested = true;
    auto visited =
        instantiate(findTemplate("DockManagers")->get<DockManagers>(), FarmEvent::Instance->object);
    visited->Init(theirs, true);
    Run(0.3f);
    EXPECT_TRUE(visited->shipManager->farmShips[0]->helpDisplay->active());
    EXPECT_FALSE(visited->shipManager->farmShips[1]->object.active());
    Shoot("dock_visited");
    Tap(screenPlace(visited->shipManager->farmShips[0]->object));
    Run(0.5f);
    See("DockPopup");
}
