#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/GameEvent.h"
#include "core/UserDataManager.h"
#include "core/records/BonusData.h"
#include "core/records/Boost.h"
#include "core/records/OrderEntity.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Assets.h"
#include "features/orders/UiOrderArea.h"
#include "net/services/OrderPage.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/rewards/BoxOpenAnimation.h"

// Has the goods for every order of level 12, and jewels and coins to spend. The delivery of the next present
// takes an hour; later ones include some that take no time.
static const char* const FULL_STORE =
    R"({"level": 12, "jewels": 300, "coins": 900, "presents": 6, "items": {"10101": 99, "10102": 99, "10103": 99, "10104": 99,
        "10105": 99, "10106": 99, "20101": 99, "20201": 99, "20301": 99, "20401": 99, "30101": 99,
        "30201": 99, "40101": 99, "40102": 99, "40103": 99}})";

class OrderPageTest : public GameStage {
protected:
    void OpenPage(const std::string& beginning = FULL_STORE, Lang language = Lang::EN) {
        Open(beginning, language);
        Run(0.3f);
        Tap("farm-menu3");
        Run(0.6f);
    }
    static std::string Slip(int slot) {
        return slot == 1 ? "OrderButton/RadioButton"
                         : "OrderButton (" + std::to_string(slot - 1) + ")/RadioButton";
    }
    void Serve(int slot) {
        ASSERT_TRUE(WaitFor([&] { return bool(UserDataManager::GetOrderData(slot)); }));
        Tap(Slip(slot));
        Tap("UiButtonOk");
    }
    void ServeThree() {
        for (int slot : {1, 2, 3}) Serve(slot);
    }
    void SeeAllOfTheBox() {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); }));
        auto box = findSeen("BoxOpenAnimation")->get<BoxOpenAnimation>();
        ASSERT_TRUE(WaitFor([&] {
            box->OnUserTap();
            return box->btnEndItemsOk->active();
        }));
    }
};

TEST_F(OrderPageTest, ThreeOrdersBringAPresentThatTheTruckFetches) {
    OpenPage();
    EXPECT_FALSE(findSeen("OrderDetailsWindow"));
    int coins = UserDataManager::GetCoin();
    ServeThree();
    EXPECT_GT(UserDataManager::GetCoin(), coins);
    EXPECT_EQ(UserDataManager::GetHeartCount(), 0);
    ASSERT_TRUE(WaitFor([] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == 1; }));
    Run(3);

    Tap("UiPresentButton");
    Run(0.3f);
    findAsset<GameEvent>("onLevelUpPopupOpen")->Raise();
    Run(0.3f);
    EXPECT_FALSE(findSeen("UiPresentDetailsPanelPopup"));
    Tap("UiPresentButton");
    Run(0.3f);
    Tap("UiBtnDeliver");
    Run(1);
    EXPECT_EQ(UiOrderArea::StaticCalcNumPresentSlotsFull(), 0);
    EXPECT_FALSE(findSeen("UiPresentDetailsPanelPopup"));
    EXPECT_FALSE(UiOrderArea::HasUiPresentArrived());
    Pass(24 * 3600);
    ASSERT_TRUE(WaitFor(&UiOrderArea::HasUiPresentArrived));
    Run(1);
    Shoot("orders_arrived");
    Tap(screenPlace(*See("Truck/Driver")));
    SeeAllOfTheBox();
    EXPECT_EQ(UserDataManager::GetPresentCount(), 0);
}

TEST_F(OrderPageTest, NewPresentsPushTheOthersAlongTheShelf) {
    OpenPage();
    for (int count : {1, 2, 3}) {
        ServeThree();
        ASSERT_TRUE(WaitFor([&] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == count; }));
    }
    Run(3);
    Shoot("orders_full_shelf");
    ServeThree();
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("PresentArea/PresentDeliveryTimer")); }));
    Run(3);
    Shoot("orders_fourth_present");
    EXPECT_EQ(UiOrderArea::StaticCalcNumPresentSlotsFull(), 3);
    EXPECT_FALSE(findSeen("HeartMeter"));  // there is no room for more

    // A present without a delivery time can be opened while the truck is out.
    int jewels = UserDataManager::GetTotalJewel();
    Tap("UiPresentButton");
    Run(0.3f);
    EXPECT_FALSE(findSeen("BtnGetNow"));
    Shoot("orders_comes_at_once");
    Tap("UiBtnDeliver");
    SeeAllOfTheBox();
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels);
    Tap("BoxOpenAnimation/All/Ok");
    EXPECT_EQ(UiOrderArea::StaticCalcNumPresentSlotsFull(), 2);
    Run(1);
    EXPECT_TRUE(findSeen("HeartMeter"));
}

TEST_F(OrderPageTest, JewelsOpenAPresentThatWaitsForTheTruck) {
    OpenPage();
    for (int count : {1, 2}) {
        ServeThree();
        ASSERT_TRUE(WaitFor([&] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == count; }));
    }
    Run(3);
    Tap("UiPresentButton");
    Run(0.3f);
    Tap("UiBtnDeliver");
    ASSERT_TRUE(WaitFor(&UiOrderArea::HasUiPresentArrived));

    int jewels = UserDataManager::GetTotalJewel();
    Tap("UiPresentButton (1)");
    Run(0.3f);
    EXPECT_FALSE(findSeen("UiBtnDeliver"));
    EXPECT_TRUE(findSeen("TruckIsOut"));
    Tap("BtnGetNow");
    Tap("TimeShortenDialogPopup/BtnUseCurrency");
    SeeAllOfTheBox();
    EXPECT_LT(UserDataManager::GetTotalJewel(), jewels);
}

// As the tutorial plays it: nothing reaches the server, and the next order never comes.
TEST_F(OrderPageTest, TheFirstPresentNeedsNoServer) {
    OpenPage();
    network->SetOfflineMode();
    UserDataManager::InitTutorialOrders();
    UiOrderArea::instance->RefreshOrderButtons();
    for (int slot : {1, 2, 3}) {
        Tap(Slip(slot));
        Tap("UiButtonOk");
        EXPECT_TRUE(findSeen(Slip(slot)));
    }
    ASSERT_TRUE(WaitFor([] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == 1; }));
    Run(3);
    Tap("UiPresentButton");
    Run(0.3f);
    Tap("UiBtnDeliver");
    Pass(60);
    ASSERT_TRUE(WaitFor(&UiOrderArea::HasUiPresentArrived));
    Tap("BtnDeliveryPresent");
    SeeAllOfTheBox();
    EXPECT_TRUE(UiOrderArea::IsShowingPresentBoxOpenAnimation());
}

TEST_F(OrderPageTest, AfterTheTutorialTheServersPresentsCount) {
    OpenPage();
    network->SetOfflineMode();
    UserDataManager::InitTutorialOrders();
    ServeThree();
    ASSERT_TRUE(WaitFor([] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == 1; }));
    Run(3);
    network->SetOnlineMode();
    Enter();
    UiOrderArea::OnTutorialFinish();
    Run(1);
    EXPECT_EQ(UiOrderArea::StaticCalcNumPresentSlotsFull(), 0);
    ServeThree();
    EXPECT_TRUE(WaitFor([] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == 1; }));
}

TEST_F(OrderPageTest, ARefusedOrderIsReplacedAfterAWaitOrForJewels) {
    OpenPage();
    Ref<OrderData> before = UserDataManager::GetOrderData(1);
    Tap(Slip(1));
    Tap("BtnTrash");
    ASSERT_TRUE(WaitFor([] { return bool(UserDataManager::GetOrderData(1)); }));
    EXPECT_NE(UserDataManager::GetOrderData(1), before);
    Run(0.2f);
    EXPECT_TRUE(findSeen("TimerWindow"));
    int jewels = UserDataManager::GetTotalJewel();
    Tap("TimerWindow/TimeShortenDialog/BtnUseCurrency");
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 1);
    Run(0.2f);
    EXPECT_TRUE(findSeen("OrderDetailsWindow"));

    Tap("BtnTrash");
    Run(1);
    EXPECT_TRUE(findSeen("TimerWindow"));
    Pass(301);
    Run(1);
    EXPECT_TRUE(findSeen("OrderDetailsWindow"));
}

// After the first tap, something else lies in the same place: a video where the bin was, the delivery where
// the price was.
TEST_F(OrderPageTest, AQuickSecondTapMissesTheButtonThatHasJustAppeared) {
    OpenPage();
    Tap(Slip(1));
    Vec2 bin = screenPlace(*See("BtnTrash"));
    Tap("BtnTrash");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("TimerWindow")); }));
    Run(0.3f);
    Tap(bin);
    EXPECT_EQ(popups->GetPopupCount(), 0);
    Run(0.5f);
    Vec2 price = screenPlace(*See("TimerWindow/TimeShortenDialog/BtnUseCurrency"));
    Tap(price);
    EXPECT_TRUE(findSeen("OrderDetailsWindow"));
    Run(0.25f);
    Tap(price);
    EXPECT_EQ(UserDataManager::GetHeartCount(), 0);
    Run(0.5f);
    Tap(price);
    EXPECT_EQ(UserDataManager::GetHeartCount(), 1);
}

// An old list of orders, which the server made before it heard of the delivery, brings no order back.
TEST_F(OrderPageTest, AnOldListBringsNoServedOrderBack) {
    OpenPage();
    network->GetOrderList();
    Serve(1);
    ASSERT_TRUE(WaitFor([] {
        EXPECT_FALSE(UiOrderArea::CheckOrderInvalid(1) && UserDataManager::GetOrderData(1));
        return !UiOrderArea::CheckOrderInvalid(1);
    }));
    EXPECT_TRUE(UserDataManager::GetOrderData(1));
}

TEST_F(OrderPageTest, AVideoBringsAnotherOrderAtOnce) {
    OpenPage();
    auto watch = [this] {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
        Tap("DesktopVideo/Close");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("OrderDetailsWindow")) && !BlockLayer::IsOn(); }));
        Run(1);
    };
    Ref<OrderData> before = UserDataManager::GetOrderData(1);
    Tap(Slip(1));
    Tap("BtnReload");
    watch();
    EXPECT_NE(UserDataManager::GetOrderData(1), before);
    Tap("UiButtonOk");
    Tap(Slip(2));
    Tap("BtnTrash");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("TimerWindow")); }));
    Tap("TimerWindow/TimeShortenDialog/BtnWatchAd");
    watch();
    Tap("UiButtonOk");
    Run(1);
    EXPECT_EQ(UserDataManager::GetHeartCount(), 2);
}

TEST_F(OrderPageTest, AfterTheLastVideoOfTheHourNoneIsOffered) {
    OpenPage();
    Tap(Slip(1));
    for (int video = 0; video < 3; ++video) {
        Tap("BtnReload");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
        Tap("DesktopVideo/Close");
        ASSERT_TRUE(WaitFor([this] { return !popups->GetPopupCount() && !BlockLayer::IsOn(); }));
        Run(0.1f);
    }
    EXPECT_TRUE(findSeen("OrderDetailsWindow"));
    EXPECT_FALSE(findSeen("BtnReload"));
}

TEST_F(OrderPageTest, MissingGoodsOfAnOrderCanBeBought) {
    OpenPage(R"({"level": 12, "jewels": 900})");
    Tap(Slip(1));
    Run(0.5f);
    Shoot("orders_missing");
    int jewels = UserDataManager::GetTotalJewel();
    Tap("UiButtonOk");
    Run(0.5f);
    Shoot("orders_buy");
    Tap("UiInsufficientObjectPurchasePopup/MakePurchase");
    ASSERT_TRUE(WaitFor([] { return UserDataManager::GetHeartCount() == 1; }));
    EXPECT_LT(UserDataManager::GetTotalJewel(), jewels);
    Run(1);
}

TEST_F(OrderPageTest, TheQuestionMarkExplainsPresents) {
    OpenPage();
    Tap("UiOrderArea/BtnHelp");
    Run(0.5f);
    EXPECT_TRUE(findSeen("UiHelpPopup"));
    Shoot("orders_help");
}

// The game sends the request again, and the server doesn't repeat what it has done.
TEST_F(OrderPageTest, DeliveriesWhoseAnswersAreLostCountOnce) {
    OpenPage();
    SetFaults(R"([{"path": "api/v1/orders/deliver", "after": 1, "lost": true},
                  {"path": "api/v1/present-boxes/show", "after": 2, "lost": true}])");
    ServeThree();
    ASSERT_TRUE(WaitFor([] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == 1; }));
    Finish();
    int coins = UserDataManager::GetCoin();
    OpenAgain();
    EXPECT_EQ(UserDataManager::GetCoin(), coins);
    EXPECT_EQ(UserDataManager::GetHeartCount(), 0);
    EXPECT_EQ(UserDataManager::GetPresentCount(), 1);
}

TEST_F(OrderPageTest, ABoostMakesPresentsCheaper) {
    OpenPage();
    ServeThree();
    ASSERT_TRUE(WaitFor([] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == 1; }));
    UserDataManager::AddItem(int(Boost::CHEAP_DELIVERIES), 1, false);
    UserDataManager::UseSpecialItem(int(Boost::CHEAP_DELIVERIES), 1);
    Run(3);
    Tap("UiPresentButton");
    Run(0.3f);
    Tap("UiBtnDeliver");
    Run(1);
    Tap("BtnDeliveryPresent");
    Run(0.5f);
    EXPECT_EQ(shownText(*See("BtnGetNow")), "3");
    Shoot("orders_discount");
    UserDataManager::GetSpecialItemStatus().remove(int(Boost::CHEAP_DELIVERIES));
    Run(1);
    EXPECT_FALSE(findSeen("UiPresentDetailsPanelPopup"));
}

TEST_F(OrderPageTest, ABonusEventRaisesThePay) {
    OpenPage();
    Tap(Slip(1));
    Run(0.5f);
    std::string normal = shownText(*See("OrderDetailsWindow/Rewards/Coin"));
    BonusData& bonus = *GameData::INSTANCE->bonusData;
    std::int64_t now = CommonUtil::DeviceTime();
    bonus.increase = 15;  // in tenths
    bonus.type = 2;       // coins
    bonus.startTime = now;
    bonus.endTime = now + 3600000;
    Run(0.5f);
    EXPECT_NE(shownText(*See("BonusDisplay")).find("x1.5"), std::string::npos);
    EXPECT_FALSE(findSeen("BonusDisplay/Contents/XpIcon"));
    EXPECT_NE(shownText(*See("OrderDetailsWindow/Rewards/Coin")), normal);
    Pass(3601);
    Run(0.5f);
    EXPECT_FALSE(findSeen("BonusDisplay"));

    Pass(24 * 3600);  // on Saturdays the server has a bonus event
    service<OrderPage>().SyncBonusDisplayWithServer();
    Finish();
    Run(0.5f);
    EXPECT_TRUE(findSeen("BonusDisplay"));
    Tap("UiButtonOk");
    Run(1);
}

class OrderPictures : public OrderPageTest, public testing::WithParamInterface<Lang> {};
INSTANTIATE_TEST_SUITE_P(Languages, OrderPictures, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(OrderPictures, Shoot) {
    auto shoot = [&](const std::string& name) {
        Shoot("orders_" + name + "_" + std::to_string(int(GetParam())));
    };
    OpenPage(FULL_STORE, GetParam());
    shoot("board");
    Tap(Slip(2));
    Run(0.5f);
    shoot("details");
    Tap("BtnTrash");
    Run(1);
    shoot("timer");
    for (int slot : {1, 3, 4}) Serve(slot);
    shoot("served");
    Run(2);
    shoot("flying");
    ASSERT_TRUE(WaitFor([] { return UiOrderArea::StaticCalcNumPresentSlotsFull() == 1; }));
    shoot("new_present");
    Run(2);
    Tap("UiPresentButton");
    Run(0.5f);
    shoot("present");
    Tap("UiBtnDeliver");
    Run(1);
    Tap("BtnDeliveryPresent");
    Run(0.5f);
    shoot("present_coming");
    Tap("BtnGetNow");
    Tap("TimeShortenDialogPopup/BtnUseCurrency");
    Run(2);
    shoot("box");
    SeeAllOfTheBox();
    shoot("box_contents");
}
