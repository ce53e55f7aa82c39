#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/records/DressData.h"
#include "core/records/SessionData.h"
#include "core/tables/JewelHolder.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Search.h"
#include "features/purchase/IAPManager.h"
#include "features/purchase/IapShopModule.h"
#include "features/purchase/LocalStore.h"
#include "features/purchase/PlayTill.h"
#include "features/purchase/PurchaseReplay.h"

using U = UserDataManager;

// The store's purchases in the whole game, with the local store.
class PurchaseTest : public GameStage {
protected:
    static LocalStore& Till() { return static_cast<LocalStore&>(service<PlatformStore>()); }
    static bool IsSomethingOpen() { return IAPManager::Instance()->AreTherePendingPaidProducts(); }

    ServerReply StartBuying(const std::string& productId) {
        ServerReply reply;
        IapShopModule::BuyProduct(productId, reply);
        EXPECT_TRUE(WaitFor([] { return bool(findSeen("PlayTillWindow")); }));
        Run(0.5f);
        return reply;
    }
    ServerReply Buy(const std::string& productId) {
        ServerReply reply = StartBuying(productId);
        Tap("PlayTillWindow/Yes");
        EXPECT_TRUE(WaitFor([&] { return reply.over(); }));
        return reply;
    }
    // Ends the game without a word and starts it anew.
    void Restart() { Open(); }
};

TEST_F(PurchaseTest, JewelsArriveAndTheStoreForgetsThem) {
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

TEST_F(PurchaseTest, WhoLeavesTheWindowHasBoughtNothing) {
    Open();
    int jewels = U::GetTotalJewel();
    ServerReply reply = StartBuying("farm.jewel.1");
    Run(65);  // the player thinks it over, and nothing runs out of time
    Tap("PlayTillWindow/No");
    ASSERT_TRUE(WaitFor([&] { return reply.over(); }));
    EXPECT_FALSE(reply.ok());
    EXPECT_EQ(U::GetTotalJewel(), jewels);
}

// Wherever the game ends, what was paid for is there once, and what wasn't isn't.
TEST_F(PurchaseTest, AnInterruptedPurchaseArrivesExactlyOnce) {
    const std::string jewelCall = R"([{"path":"api/v1/iap/jewel/android",)";
    enum Step { ASKED, PAID, GIVEN, REPORTED, CONFIRMED };
    Open();
    int jewels = U::GetTotalJewel();
    for (Step step : {ASKED, PAID, GIVEN, REPORTED, CONFIRMED}) {
        SCOPED_TRACE(step);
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
            // The server had the jewels already: it says so, and the next login tells how many there are.
            EXPECT_EQ(Complained("failed with 409"), step == REPORTED);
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
}

TEST_F(PurchaseTest, PacksOfAllKindsArriveInTheirOrder) {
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
    Complained("WelcomePackageStatus");  // nobody had offered it
}
