#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/GameEvent.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/SocialEntity.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Assets.h"
#include "features/dock/DockPopupManager.h"
#include "features/dock/DockPopupShipCompartment.h"
#include "net/wire/SocialApi.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/rewards/BoxOpenAnimation.h"

// The harbour of a player who has jewels to buy whatever the ships ask for.
class DockPopupTest : public GameStage {
protected:
    void Begin(const std::string& ships = "1", Lang language = Lang::EN) {
        Open(R"({"level": 20, "coins": 50000, "jewels": 900, "items": {"92001": 3}, "ships": )" + ships + "}",
             language);
        findAsset<GameEvent>("openDockPopup")->Raise();
        Run(0.5f);
    }
    static Ref<Ship> OwnShip(int index = 0) { return GameData::INSTANCE->dockData->GetShip(index); }
    static std::string Crate(int index, int ship = 0) {
        return "Ship" + std::to_string(ship) + "/Compartments/Compartment" + std::to_string(index);
    }
    void Choose(int crate, const std::string& button) {
        Tap(Crate(crate));
        Run(0.1f);
        Tap("DockPopupCompartmentMenu/" + button);
        Run(0.1f);
    }
    // Fills a crate, and buys what is missing for it.
    void Load(int crate) {
        Choose(crate, "LoadShipCompartmentBtn");
        ASSERT_TRUE(WaitFor([&] {
            if (OwnShip()->IsCompartmentLoaded(crate)) return true;
            if (findSeen("UiInsufficientObjectPurchasePopup")) {
                Run(0.3f);
                Tap(PURCHASE);
            }
            return false;
        }));
        ASSERT_TRUE(WaitFor([] { return !BlockLayer::IsOn() && !findSeen(PURCHASE); }));
    }
    void AskForHelp(int crate) {
        Choose(crate, "AskForShipHelpBtn");
        Run(0.3f);
        Tap("UiYesNoPopup/Yes");
        Run(0.5f);
        Finish();
    }
    void LoadAll() {
        for (int i = 0; i < OwnShip()->items.size(); ++i) Load(i);
        ASSERT_TRUE(OwnShip()->IsFullyLoaded());
    }
    void TakeReward() {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("Ship0/BloomingPopup")); }));
        Tap(screenPlace(*See("Ship0/ShipGraphics")));
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); }));
        PressBack();  // must not close the harbour behind the animation
        auto box = findSeen("BoxOpenAnimation")->get<BoxOpenAnimation>();
        ASSERT_TRUE(WaitFor([&] {
            box->OnUserTap();
            return box->btnEndItemsOk->active();
        }));
        Tap("BoxOpenAnimation/All/Ok");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen(Crate(0))); }));
        Run(1);
    }
    struct Balance {
        int coins = UserDataManager::GetCoin(), freeJewels = UserDataManager::GetFreeJewel(),
            payJewels = UserDataManager::GetPayJewel(), xp = GameData::INSTANCE->coreData->playerXp,
            items = UserDataManager::GetItemTotalCount(),
            coupons = UserDataManager::GetItemCount(ShipItem::COUPON_ITEM_ID);
        auto operator<=>(const Balance&) const = default;
    };
    static constexpr const char* PURCHASE = "UiInsufficientObjectPurchasePopup/MakePurchase";
};

TEST_F(DockPopupTest, AFullShipSailsAndBringsABox) {
    Begin();
    LoadAll();
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("Ship0/ShipGraphics")); }));
    Pass(9);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("Ship0/TimeShortenWindow/TimeShortenButton")); }));
    Pass(int(OwnShip()->arrivalTime - CommonUtil::DeviceTime()) / 1000 - 4);
    Run(0.2f);
    EXPECT_FALSE(findSeen("Ship0/TimeShortenWindow"));
    EXPECT_FALSE(findSeen("Ship0/BloomingPopup"));
    Pass(5);
    int coins = UserDataManager::GetCoin();
    TakeReward();
    EXPECT_GT(UserDataManager::GetCoin(), coins);
    EXPECT_FALSE(OwnShip()->IsFullyLoaded());
}

TEST_F(DockPopupTest, JewelsBringAShipBack) {
    Begin();
    LoadAll();
    Pass(60);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("Ship0/TimeShortenWindow/TimeShortenButton")); }));
    int jewels = UserDataManager::GetTotalJewel();
    Tap("Ship0/TimeShortenWindow/TimeShortenButton");
    Run(0.3f);
    Tap("TimeShortenDialogPopup/BtnUseCurrency");
    Run(0.5f);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 12);
    TakeReward();
}

// The game repeats requests whose answers are lost. The server must not carry them out twice.
TEST_F(DockPopupTest, RepeatedRequestsAreCarriedOutOnce) {
    Begin();
    SetFaults(R"([{"path": "api/v1/dock/load", "lost": true}, {"path": "api/v1/dock/load", "delay": 300},
                  {"path": "api/v1/dock/load", "after": 1, "lost": true},
                  {"path": "api/v1/dock/receive", "lost": true}])");
    LoadAll();
    int departures = OwnShip()->departureCount;
    Pass(3 * 3600);
    TakeReward();
    Finish();
    Balance before;
    OpenAgain();
    EXPECT_EQ(Balance(), before);
    EXPECT_EQ(departures, 1);
    EXPECT_EQ(OwnShip()->departureCount, 1);
    EXPECT_FALSE(OwnShip()->IsFullyLoaded());
}

TEST_F(DockPopupTest, ACouponAndAVideoFillCrates) {
    Begin();
    Balance before;
    Choose(0, "UseShipCouponBtn");
    EXPECT_EQ(Balance().coupons, before.coupons - 1);
    EXPECT_TRUE(OwnShip()->IsCompartmentLoaded(0));
    Choose(1, "WatchShipVideoBtn");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
    Tap("DesktopVideo/Close");
    ASSERT_TRUE(WaitFor([] { return OwnShip()->IsCompartmentLoaded(1); }));
    Run(1);
    Tap(Crate(2));
    Run(0.2f);
    EXPECT_TRUE(findSeen("DockPopupCompartmentMenu"));
    EXPECT_FALSE(findSeen("DockPopupCompartmentMenu/WatchShipVideoBtn"));  // there is one video for each trip
    Finish();
}

// Neighbours fill the crate while the player is away. If the player then loads it, too, everything is
// refunded.
TEST_F(DockPopupTest, FillingACrateThatAFriendHasFilledCostsNothing) {
    Begin();
    AskForHelp(1);
    Pass(5 * 3600);
    Balance before;
    Choose(1, "LoadShipCompartmentBtn");
    Run(0.3f);
    Tap(PURCHASE);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup")); }));
    EXPECT_EQ(Balance(), before);
    Run(0.5f);
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    EXPECT_TRUE(findSeen(Crate(1) + "/WaitToThankEffect"));
    Shoot("dock_helped");

    Tap(Crate(1));
    Run(0.5f);
    EXPECT_TRUE(findSeen(Crate(1) + "/GreenCheckMark"));
    Shoot("dock_thanked");
    Finish();
    OpenAgain();
    EXPECT_EQ(Balance(), before);
    EXPECT_TRUE(OwnShip()->items[1]->helpRewardSent);
}

TEST_F(DockPopupTest, TheQuestionClosesWhenAFriendFillsTheCrate) {
    Begin();
    Choose(0, "LoadShipCompartmentBtn");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen(PURCHASE)); }));
    Balance before;
    OwnShip()->items[0]->loaded = true;
    Run(0.5f);
    EXPECT_FALSE(findSeen(PURCHASE));
    EXPECT_EQ(Balance(), before);
}

TEST_F(DockPopupTest, FillingOneCrateTellsThatAFriendHasFilledAnother) {
    Begin();
    AskForHelp(1);
    Pass(5 * 3600);
    Load(0);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen(Crate(1) + "/WaitToThankEffect")); }));
    Load(2);
    Tap(Crate(1));
    ASSERT_TRUE(WaitFor([] { return OwnShip()->departureCount == 1; }));
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("Ship0/ShipGraphics")); }));
}

TEST_F(DockPopupTest, OnAFriendsShipOnlyTheCrateThatAsksIsFilled) {
    Begin();
    AskForHelp(1);
    int owner = GameData::INSTANCE->coreData->userId;
    NewDevice();
    Open(R"({"level": 20, "jewels": 900})");
    GetOtherUserFarmDataReq visit;
    visit.targetUserId = owner;
    network->GetOtherUserFarmData(visit);
    Finish();
    UserDataManager::SetOtherUserId(owner);
    auto harbour = newObject("OthersHarbour")->add<DockPopupManager>();
    harbour->Init(GameData::INSTANCE->social->otherUserFarm->dockData, 5);
    harbour->OnEventOpenDockPopup();
    Run(0.5f);
    Tap(Crate(0));
    Run(0.3f);
    EXPECT_FALSE(findSeen("DockPopupCompartmentMenu"));
    Tap(Crate(1));
    Run(0.3f);
    EXPECT_FALSE(findSeen("DockPopupCompartmentMenu/AskForShipHelpBtn"));
    Shoot("dock_friend");
    int xp = GameData::INSTANCE->coreData->playerXp;
    Tap("DockPopupCompartmentMenu/LoadShipCompartmentBtn");
    Run(0.3f);
    Tap(PURCHASE);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen(Crate(1) + "/CheckMark")); }));
    EXPECT_GT(GameData::INSTANCE->coreData->playerXp, xp);

    // A player who still sees the crate as empty is too late, and pays nothing.
    GameData::INSTANCE->social->otherUserFarm->dockData->GetShipItem(0, 1)->helpCompleted = false;
    Balance before;
    Choose(1, "UseShipCouponBtn");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup")); }));
    EXPECT_EQ(Balance(), before);
}

TEST_F(DockPopupTest, TheSecondShipIsLockedUntilItsLevel) {
    for (Lang language : {Lang::JA, Lang::ZH_TW}) {
        Open(R"({"level": 12, "ships": 1})", language);
        findAsset<GameEvent>("openDockPopup")->Raise();
        Run(0.5f);
        Shoot("dock_locked_ship_" + std::to_string(int(language)));
    }
    Open(R"({"level": 12, "ships": 1})");
    findAsset<GameEvent>("openDockPopup")->Raise();
    Run(0.5f);
    for (const char* known : {"18", "20,000"})
        EXPECT_NE(shownText(*See("Ship1/Lock")).find(known), std::string::npos) << known;
    EXPECT_FALSE(findSeen("Ship1/Lock/UnlockButton"));
    Shoot("dock_locked_ship");
}

TEST_F(DockPopupTest, TheSecondShipIsBoughtAndSailsIn) {
    Begin();
    Tap("Ship1/Lock/UnlockButton");
    Run(0.4f);
    Shoot("dock_second");
    int coins = UserDataManager::GetCoin();
    Tap("UiDockConfirmPopup/BtnYes");
    ASSERT_TRUE(WaitFor([] { return bool(OwnShip(1)); }));
    EXPECT_EQ(UserDataManager::GetCoin(), coins - 20000);
    Run(1);
    Shoot("dock_second_comes");
    Pass(5);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen(Crate(0, 1))); }));
    Run(1);
    Shoot("dock_second_waits");
    Tap(Crate(1, 1));
    Run(0.3f);
    Shoot("dock_second_menu");
}

TEST_F(DockPopupTest, LongFarmNamesAreCutByCharacters) {
    EXPECT_EQ(DockPopupShipCompartment::ShortenFarmName("はりねずみのもりのいえ"), "はりねずみのもりのい…");
    EXPECT_EQ(DockPopupShipCompartment::ShortenFarmName("はりねずみのもりのい"), "はりねずみのもりのい");
}

class DockPictures : public DockPopupTest, public testing::WithParamInterface<Lang> {};
INSTANTIATE_TEST_SUITE_P(Languages, DockPictures, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(DockPictures, Shoot) {
    auto shoot = [&](const std::string& name) {
        Shoot("dock_" + name + "_" + std::to_string(int(GetParam())));
    };
    Begin("1", GetParam());
    shoot("hold");
    Tap(Crate(0));
    Run(0.3f);
    shoot("menu");
    LoadAll();
    Run(3);
    shoot("leaves");
    Pass(60);
    Run(0.5f);
    shoot("away");
    Pass(2 * 3600);
    Run(0.5f);
    shoot("reward");
}
