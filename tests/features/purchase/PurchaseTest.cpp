#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/SaveDataManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Search.h"
#include "features/mainscreen/MainPages.h"
#include "features/purchase/IAPManager.h"
#include "features/purchase/IapShopModule.h"
#include "features/purchase/LocalStore.h"
#include "features/purchase/PlayTill.h"
#include "features/purchase/PurchaseReplay.h"
#include "features/purchase/SubscriptionManager.h"
#include "features/purchase/UiSubscriptionPopup.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/UiPopupScript.h"

using U = UserDataManager;

// Purchases for money in the whole game, from the local store, which stands in for the phone's.
class PurchaseTest : public GameStage {
protected:
    static LocalStore& Till() { return static_cast<LocalStore&>(service<PlatformStore>()); }
    static bool IsSomethingOpen() { return IAPManager::Instance()->AreTherePendingPaidProducts(); }

    ServerReply StartBuying(const std::string& productId) {
        ServerReply reply = IapShopModule::BuyProduct(productId);
        EXPECT_TRUE(WaitFor([] { return bool(findSeen("PlayTillWindow")); }));
        Run(1);  // the pay button ignores taps that follow too quickly
        return reply;
    }
    ServerReply Buy(const std::string& productId) {
        ServerReply reply = StartBuying(productId);
        Tap("PlayTillWindow/Yes");
        EXPECT_TRUE(WaitFor([&] { return reply.over(); }));
        return reply;
    }
    void ShowCourses() {  // scrolls down to them, below the sales
        MainPages::GotoSpecialShop();
        Run(1);
        for (int i = 0; i < 2; ++i) {
            Drag(Vec2{360, 300}, Vec2{360, 900});
            Run(1);
        }
    }
};

TEST_F(PurchaseTest, BoughtJewelsArriveAndThePurchaseIsCompleted) {
    Open();
    int jewels = U::GetTotalJewel();
    EXPECT_TRUE(Buy("farm.jewel.2").ok());
    EXPECT_EQ(U::GetTotalJewel(), jewels + 220);
    EXPECT_EQ(U::GetPayJewel(), 200);
    EXPECT_FALSE(IsSomethingOpen());
    OpenAgain();
    EXPECT_EQ(U::GetTotalJewel(), jewels + 220);
    EXPECT_FALSE(IsSomethingOpen());
}

TEST_F(PurchaseTest, ClosingTheStoresWindowBuysNothing) {
    Open();
    int jewels = U::GetTotalJewel();
    ServerReply reply = StartBuying("farm.jewel.1");
    Run(65);  // the player thinks it over, and nothing runs out of time
    Tap("PlayTillWindow/No");
    ASSERT_TRUE(WaitFor([&] { return reply.over(); }));
    EXPECT_FALSE(reply.ok());
    EXPECT_EQ(U::GetTotalJewel(), jewels);
}

TEST_F(PurchaseTest, APurchaseWithoutAReceiptIsRefused) {
    Open();
    int jewels = U::GetTotalJewel();
    ServerReply reply = StartBuying("farm.jewel.1");
    Run(1);
    Ref<IapProduct> bare = make<IapProduct>();
    bare->id = "farm.jewel.1";
    service<PlatformStore>().onPurchased.raise(bare);
    ASSERT_TRUE(WaitFor([&] { return reply.over(); }));
    EXPECT_FALSE(reply.ok());
    EXPECT_EQ(U::GetTotalJewel(), jewels);
}

TEST_F(PurchaseTest, TheBackKeyLeavesTheWindowWhileAllElseIsBlocked) {
    Open();
    InputBlock block("shop");
    ServerReply reply = StartBuying("farm.jewel.1");
    PressBack();
    EXPECT_TRUE(WaitFor([&] { return reply.over(); }));
}

// Ends the game after each step of a purchase: what was paid for must arrive once, and nothing else.
TEST_F(PurchaseTest, AnInterruptedPurchaseArrivesExactlyOnce) {
    const std::string jewelCall = R"([{"path":"api/v1/iap/jewel/android",)";
    // The payment window is open; the store has the money; the player has the jewels; the server has stored
    // them, but its answer is lost; all is done.
    enum Step { ASKED, PAID, GIVEN, REPORTED, CONFIRMED };
    Open();
    int jewels = U::GetTotalJewel();
    for (Step step : {ASKED, PAID, GIVEN, REPORTED, CONFIRMED}) {
        SCOPED_TRACE("ended after step " + std::to_string(step));
        int shown = U::GetTotalJewel();
        if (step == PAID) Till().delivery = LocalStore::Delivery::NEXT_START;
        if (step == REPORTED) SetFaults(jewelCall + R"("lost":true}])");
        ServerReply reply = StartBuying("farm.jewel.1");
        if (step == GIVEN)
            findFirst<PlayTill>()->OnBtnPay();  // no time passes
        else if (step > ASKED)
            Tap("PlayTillWindow/Yes");
        if (step >= GIVEN) ASSERT_TRUE(WaitFor([&] { return U::GetTotalJewel() == shown + 50; }));
        if (step == REPORTED) Run(1);
        if (step == CONFIRMED) ASSERT_TRUE(WaitFor([&] { return reply.over(); }));
        Restart();
        SetFaults("[]");
        EXPECT_EQ(IsSomethingOpen(), step != ASKED && step != CONFIRMED);
        EXPECT_EQ(IapShopModule::CheckCanBuy("farm.jewel.1"), !IsSomethingOpen());

        if (IsSomethingOpen()) {
            PurchaseReplay::Start();
            ASSERT_TRUE(WaitFor([] { return !IsSomethingOpen(); }));
            Run(1);
            // The popup that CheckCanBuy() has opened lies below this one.
            std::string said = shownText(popups->GetTopPopup()->object);
            EXPECT_EQ(said.find("have arrived safely") != said.npos, step == REPORTED) << said;
        }
        if (step > ASKED) jewels += 50;
        Restart();
        EXPECT_EQ(U::GetTotalJewel(), jewels);
        EXPECT_FALSE(IsSomethingOpen());
    }
}

TEST_F(PurchaseTest, TheStoreMayDeliverTwiceOrBePaidLater) {
    Open();
    int jewels = U::GetTotalJewel();
    Till().delivery = LocalStore::Delivery::TWICE;
    EXPECT_TRUE(Buy("farm.jewel.1").ok());
    EXPECT_FALSE(IsSomethingOpen());
    EXPECT_EQ(U::GetTotalJewel(), jewels + 50);

    Till().delivery = LocalStore::Delivery::PAID_LATER;
    EXPECT_FALSE(Buy("farm.jewel.1").ok());
    EXPECT_EQ(U::GetTotalJewel(), jewels + 50);
    EXPECT_FALSE(IsSomethingOpen()) << "an unpaid order can't be completed yet";
    EXPECT_FALSE(IapShopModule::CheckCanBuy("farm.jewel.1"));
    Restart();
    EXPECT_TRUE(IsSomethingOpen());
    PurchaseReplay::Start();
    ASSERT_TRUE(WaitFor([] { return !IsSomethingOpen(); }));
    EXPECT_EQ(U::GetTotalJewel(), jewels + 100);
}

TEST_F(PurchaseTest, InterruptedPurchasesOfAllKindsArriveTogether) {
    Open(R"({"level": 12})");
    int jewels = U::GetTotalJewel(), coins = U::GetCoin();
    for (const char* product : {"farm.welcome.1", "farm.jewel.1", "farm.course.2"}) {
        Till().delivery = LocalStore::Delivery::NEXT_START;
        StartBuying(product);
        Tap("PlayTillWindow/Yes");
        Restart();
    }
    EXPECT_EQ(IAPManager::Instance()->GetPendingPaidProducts().size(), 3);
    PurchaseReplay::Start();
    ASSERT_TRUE(WaitFor([] { return !IsSomethingOpen(); }));
    EXPECT_EQ(U::GetTotalJewel(), jewels + 50 + 120);
    EXPECT_EQ(U::GetCoin(), coins + 3000);
    EXPECT_TRUE(U::IsEnabledSubscription(2, CommonUtil::DeviceTime()));
    TakeComplaint("WelcomePackageStatus");  // the pack wasn't on offer
}

TEST_F(PurchaseTest, ASubscriptionBringsCloversEveryDayForAMonth) {
    Open(R"({"level": 12})");
    MainPages::GotoSpecialShop();
    Run(1);
    auto popup = UiSubscriptionPopup::ShowSubscriptionPopup(2);
    Run(0.5f);
    for (int page = 1; page < UiSubscriptionPopup::PAGE_COUNT; ++page) {
        Tap("UiSubscriptionPopup/BtnNext");
        Run(0.8f);
    }
    int balls = U::GetDecoCount(4200800);
    Tap("UiSubscriptionPopup/UiButtonOk");
    Run(0.5f);
    Tap("PlayTillWindow/Yes");
    ASSERT_TRUE(WaitFor([&] { return !popup; }));
    EXPECT_TRUE(U::IsEnabledSubscription(2, CommonUtil::DeviceTime()));
    EXPECT_EQ(U::GetDecoCount(4200800), balls + 1);

    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup/ReceivedOkPopupContent")); }));
    EXPECT_EQ(U::GetSubscriptionPoint(), 80);
    Shoot("purchase_clovers");
    Tap("UiOkPopup/Ok");
    Run(3);
    Tap("farm-menu4");
    Run(0.8f);
    Tap("SubscriptionPass/Crown");
    Run(0.5f);
    Shoot("purchase_pass");
    EXPECT_TRUE(See("UiSubscriptionPopup/BtnNext"));
    popups->GetTopPopup()->Close();
    Pass(24 * 3600);
    ASSERT_TRUE(WaitFor([] { return U::GetSubscriptionPoint() == 160; }));
    Run(1);

    // The month is over, and the game notices it: the player hears of it at the next start, and may subscribe
    // again.
    Pass(30 * 24 * 3600);
    Run(3);
    Restart();
    for (int i = 0; i < 40 && !findSeen("UiYesNoPopup"); ++i) {  // news and presents of the day come first
        if (popups->GetTopPopup()) PressBack();
        Run(1);
    }
    Shoot("purchase_expired");
    Tap("UiYesNoPopup/Yes");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup")); }));
    EXPECT_TRUE(Buy("farm.course.2").ok());
    EXPECT_TRUE(U::IsEnabledSubscription(2, CommonUtil::DeviceTime()));
    EXPECT_EQ(U::GetDecoCount(4200800), balls + 1) << "the first bonus comes only once";
}

// A new farm on the same device, whose store still knows the customer.
TEST_F(PurchaseTest, ASubscriptionMovesToANewFarm) {
    Open(R"({"level": 12})");
    EXPECT_TRUE(Buy("farm.course.1").ok());
    EXPECT_FALSE(SubscriptionManager::FindMigratable());
    GameData::INSTANCE->localSaveData->EnterFarm({});
    SaveDataManager::SaveLocalData();
    Open(R"({"level": 12})");
    EXPECT_FALSE(U::IsEnabledSubscription(1, CommonUtil::DeviceTime()));
    ShowCourses();
    Tap("MenuButtons/Migrate");
    Run(0.5f);
    Shoot("purchase_migrate");
    Tap("UiYesNoPopup/Yes");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup")); }));
    EXPECT_TRUE(U::IsEnabledSubscription(1, CommonUtil::DeviceTime()));
}

TEST_F(PurchaseTest, Looks) {
    for (Lang language : {Lang::JA, Lang::EN, Lang::ZH_TW}) {
        std::string suffix = language == Lang::JA ? "_ja" : language == Lang::EN ? "_en" : "_zh_tw";
        Open(R"({"level": 12, "coins": 5000, "jewels": 100})", language);
        MainPages::GotoJewelShop();
        Run(2);
        Shoot("purchase_jewels" + suffix);
        Tap("JewelShopGroup/Goods2");
        Run(0.5f);
        Shoot("purchase_confirm" + suffix);
        Tap("UiShopItemConfirmPopup/UiButtonOk");
        Run(1);
        Shoot("purchase_till" + suffix);
        Tap("PlayTillWindow/No");
        Run(0.5f);
        ShowCourses();
        Shoot("purchase_courses" + suffix);
        UiSubscriptionPopup::ShowSubscriptionPopup(1);
        Run(0.5f);
        for (int page = 1; page < 6; ++page) {
            Shoot("purchase_course" + std::to_string(page) + suffix);
            Tap("UiSubscriptionPopup/BtnNext");
            Run(0.8f);
        }
        Shoot("purchase_course6" + suffix);
        Tap("UiSubscriptionPopup/UiCloseButton");
        Run(0.5f);
    }
}
