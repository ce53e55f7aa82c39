#include "GameStage.h"
#include "core/GameData.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/WelcomePackageData.h"
#include "core/tables/CharaDressShopHolder.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Search.h"
#include "features/dresses/UiDressUpItemListPopup.h"
#include "features/mainscreen/MainPages.h"
#include "features/purchase/IAPManager.h"
#include "features/purchase/LocalStore.h"
#include "features/purchase/PurchaseReplay.h"
#include "features/sales/LimitedShopManager.h"
#include "features/sales/VirtualCurrencyLimitedShopManager.h"
#include "features/sales/WelcomePackManager.h"
#include "features/shop/UiShopItemConfirmPopup.h"
#include "ui/popups/UiPopupScript.h"

using U = UserDataManager;

// The limited sales in the whole game. The tests begin on a Friday evening in Japan, with three sales: packs
// for the garden, boxes until midnight, and two animals.
class SalesTest : public GameStage {
protected:
    static constexpr int NAPPING_CAT = 3005600, POND = 3002500;

    void OpenShop(const std::string& beginning = R"({"level": 12, "coins": 5000, "jewels": 100})",
                  Lang language = Lang::EN) {
        Open(beginning, language);
        GoToShop();
    }
    void GoToShop() {
        Run(2);
        if (auto news = popups->GetTopPopup()) news->Close();
        MainPages::GotoSpecialShop();
        Run(1);
    }
    void Buy(const std::string& pack) {
        Tap(pack);
        Run(0.5f);
        Tap("UiShopItemConfirmPopup/UiButtonOk");
        Run(0.5f);
    }
    static std::string OfferedSales() {
        std::string names;
        for (const auto& sale :
             findFirst<VirtualCurrencyLimitedShopManager>()->range->all<UiLimitedShopGroup>())
            names += sale->title->text + ", ";
        return names;
    }
};

TEST_F(SalesTest, ThingsAreBoughtForCoinsAndJewels) {
    OpenShop(R"({"level": 12, "coins": 700, "jewels": 90})");
    Drag(Vec2{360, 400}, Vec2{360, 800}, 1);
    Run(1);
    EXPECT_EQ(shownText(*See("Offers/Sale2/Pack1/BuyCount")), "1 left");
    int jewels = U::GetTotalJewel(), decos = U::GetDecoCount(NAPPING_CAT);
    Buy("Offers/Sale2/Pack1");
    EXPECT_EQ(U::GetDecoCount(NAPPING_CAT), decos + 1);
    EXPECT_EQ(U::GetTotalJewel(), jewels - 45);
    EXPECT_TRUE(See("Offers/Sale2/Pack1/PostBuyDisplay"));

    Buy("Offers/Sale1/Pack1");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); })) << "the box opens at once";
}

TEST_F(SalesTest, CardsAndPortraitsThatThePlayerHasAreNotSold) {
    Pass(14 * 24 * 3600);  // to a sale with a portrait and a card
    OpenShop(R"({"level": 12, "coins": 9000, "cards": [9]})");
    EXPECT_EQ(shownText(*See("Offers/Sale1/Pack2/PostBuyDisplay")), "Yours");
    Buy("Offers/Sale1/Pack1");
    EXPECT_TRUE(U::HaveProfileIcon(10));
    EXPECT_EQ(shownText(*See("Offers/Sale1/Pack1/PostBuyDisplay")), "Bought");
}

// The box market ends at midnight. The game then fetches the sales once, not again and again.
TEST_F(SalesTest, AnEndedSaleIsGone) {
    OpenShop();
    EXPECT_EQ(OfferedSales(), "The box market, Looking for a home, ");
    Pass(3 * 3600 - 60);
    Run(1);
    auto market = See("Offers/Sale1");
    SetFaults(R"([{"path":"api/v1/virtual-currency/limited-shops/show","after":1,"status":500}])");
    Pass(60);
    ASSERT_TRUE(WaitFor([&] { return !market; }));
    ASSERT_TRUE(WaitFor([&] { return OfferedSales() == "Looking for a home, "; }));
    auto home = See("Offers/Sale1");
    Run(10);
    EXPECT_TRUE(home) << "fetching the sales again would have replaced this one";
}

TEST_F(SalesTest, ThePageStaysInPlaceWhenASaleEnds) {
    OpenShop();
    Drag(Vec2{360, 300}, Vec2{360, 1000}, 1);
    Run(2);
    auto passes = See("Special/Content/Subscriptions");
    float before = passes->center().y;
    Pass(3 * 3600);
    ASSERT_TRUE(WaitFor([&] {
        EXPECT_TRUE(OfferedSales().ends_with("Looking for a home, ")) << "this one goes on, in all frames";
        EXPECT_NEAR(passes->center().y, before, 2);
        return OfferedSales() == "Looking for a home, " || HasFailure();
    }));
}

TEST_F(SalesTest, ThePageStaysInPlaceWhenPacksComeWhereNoneWereLeft) {
    Pass(2 * 24 * 3600);  // Sunday evening: the next packs come at midnight
    OpenShop();
    for (const auto& sale : GameData::INSTANCE->limitedShopData->limitedShopList)
        for (const auto& pack : sale->limitedShopItemGroups) pack->purchasedCount = pack->availableCount;
    loadScene("MainScene");  // as after a login that finds them sold out
    Run(1);
    popups = PopupManager::Instance();
    GoToShop();
    EXPECT_FALSE(findSeen("Packs/Sale1"));
    Drag(Vec2{360, 300}, Vec2{360, 1000}, 1);
    Run(2);
    auto passes = See("Special/Content/Subscriptions");
    float before = passes->center().y;
    Pass(3 * 3600);
    ASSERT_TRUE(WaitFor([] { return findFirst<LimitedShopManager>()->range->childCount() > 0; }));
    EXPECT_NEAR(passes->center().y, before, 2);
}

TEST_F(SalesTest, APackArrivesAfterItsSaleIfItWasPaidInTime) {
    OpenShop();
    int ponds = U::GetDecoCount(POND);
    static_cast<LocalStore&>(service<PlatformStore>()).delivery = LocalStore::Delivery::NEXT_START;
    Tap("Packs/Sale1/Pack2");
    Run(0.5f);
    Tap("UiLimitedShopConfirmPopup/UiButtonOk");
    Run(1);
    Tap("PlayTillWindow/Yes");
    Run(1);
    EXPECT_EQ(U::GetDecoCount(POND), ponds);
    Pass(8 * 24 * 3600);
    Restart();
    EXPECT_FALSE(U::FindLimitedShopGroup("farm.limited.3"));
    PurchaseReplay::Start();
    ASSERT_TRUE(WaitFor([] { return !IAPManager::Instance()->AreTherePendingPaidProducts(); }));
    EXPECT_EQ(U::GetDecoCount(POND), ponds + 1);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); })) << "the pack's box opens";
}

TEST_F(SalesTest, PacksThatAddPicnicPointsAreMarked) {
    OpenShop(R"({"level": 12, "picnic": 30})");
    EXPECT_TRUE(See("Packs/Sale1/Pack1/EventBonus"));
    EXPECT_FALSE(findSeen("Packs/Sale1/Pack2/EventBonus"));
    Shoot("sales_picnic");
    Tap("Packs/Sale1/Pack1");
    Run(0.7f);
    Tap("PackItemPanel/EventBonusIcon");
    Run(0.7f);
    EXPECT_TRUE(See("UiPicnicBonusContentsPopup"));
    Shoot("sales_picnic_list");
}

TEST_F(SalesTest, APacksPictureComesFromTheServer) {
    Pass(7 * 24 * 3600);  // to a week whose pack has a picture of its own
    SetFaults(R"([{"path":"pictures/pack_art_stars.png","status":500}])");
    OpenShop();
    EXPECT_TRUE(TakeComplaint("no picture came from"));
    EXPECT_EQ(See("Packs/Sale1/Pack1")->get<Image>()->sprite, sprite("pack_large_best"));
    OpenShop();
    EXPECT_NE(See("Packs/Sale1/Pack1")->get<Image>()->sprite, sprite("pack_large_best"));
}

// Confirming a purchase buys nothing if its sale has ended in the meantime.
TEST_F(SalesTest, TheConfirmationOfAPurchaseClosesWhenItsSaleEnds) {
    OpenShop();
    Drag(Vec2{360, 400}, Vec2{360, 800}, 1);
    Run(1);
    int coins = U::GetCoin();
    Tap("Offers/Sale1/Pack1");
    Run(0.5f);
    Pass(4 * 3600);
    findFirst<UiShopItemConfirmPopup>()->OnBtnOk();  // as if OK was tapped at the moment of the end
    Run(1);
    EXPECT_FALSE(findSeen("UiShopItemConfirmPopup"));
    EXPECT_EQ(U::GetCoin(), coins);
}

// The list that is being fetched wouldn't count a purchase that is made before it arrives.
TEST_F(SalesTest, NothingIsBoughtWhileTheSalesAreFetched) {
    OpenShop();
    Drag(Vec2{360, 400}, Vec2{360, 800}, 1);
    Run(1);
    Tap("Offers/Sale2/Pack1");
    Run(0.5f);
    findFirst<VirtualCurrencyLimitedShopManager>()->RefreshShops();
    EXPECT_FALSE(popups->GetPopup<UiShopItemConfirmPopup>());
}

TEST_F(SalesTest, AnOutfitBoughtInTheDressShopIsNotSoldAgain) {
    Pass(21 * 24 * 3600);  // to a sale with an outfit
    OpenShop(R"({"level": 12, "jewels": 900})");
    EXPECT_FALSE(existsActive("Offers/Sale2/Pack1/PostBuyDisplay"));
    UiDressUpItemListPopup::Open(CharaDressShopHolder::INSTANCE->FindById(7));
    Run(1);
    Tap("Dress107/PurchaseByJewel");
    Run(1);
    Tap("UiDressupJewelPurchasePopup/JewelPurchaseButton");
    Run(0.1f);
    EXPECT_TRUE(existsActive("Offers/Sale2/Pack1/PostBuyDisplay"));
}

TEST_F(SalesTest, APackArrivesThoughItsSaleEndsDuringThePayment) {
    OpenShop();
    int ponds = U::GetDecoCount(POND);
    Tap("Packs/Sale1/Pack2");
    Run(0.5f);
    Tap("UiLimitedShopConfirmPopup/UiButtonOk");
    Run(1);
    Pass((2 * 24 + 4) * 3600);
    Run(2);
    Tap("PlayTillWindow/Yes");
    Run(2);
    EXPECT_EQ(U::GetDecoCount(POND), ponds + 1);
}

TEST_F(SalesTest, APackForNewPlayersIsShownTwice) {
    Open(R"({"level": 12, "welcomePacks": [1]})");
    EXPECT_FALSE(WelcomePackManager::ShowWelcomePopupsIfNecessary()) << "the pack was shown when it came";
    Pass(2 * 24 * 3600 + 60);
    EXPECT_TRUE(WelcomePackManager::ShowWelcomePopupsIfNecessary()) << "shown again on its last day";
    EXPECT_FALSE(WelcomePackManager::ShowWelcomePopupsIfNecessary());
    Finish();
    Enter();
    EXPECT_TRUE(U::FindWelcomePackageStatus(1)->remind) << "the server has stored the reminder";
}

TEST_F(SalesTest, Looks) {
    for (Lang language : {Lang::JA, Lang::EN, Lang::ZH_TW}) {
        std::string suffix = language == Lang::JA ? "_ja" : language == Lang::EN ? "_en" : "_zh_tw";
        OpenShop(R"({"level": 12, "coins": 1000, "jewels": 40, "welcomePacks": [1, 2]})", language);
        Shoot("sales_welcome" + suffix);
        Tap("WelcomeShopGroup/Button");
        Run(0.7f);
        Shoot("sales_welcome_pack" + suffix);
        Tap("UiWelcomePackPopup/UiCloseButton");
        Run(0.5f);
        Drag(Vec2{360, 400}, Vec2{360, 760}, 1);
        Run(1);
        Shoot("sales_garden" + suffix);
        Tap("Packs/Sale1/Pack2");
        Run(0.7f);
        Shoot("sales_confirm" + suffix);
        Tap("UiLimitedShopConfirmPopup/UiCloseButton");
        Run(0.5f);
        Drag(Vec2{360, 300}, Vec2{360, 900}, 1);
        Run(1);
        Shoot("sales_offers" + suffix);
    }
    // The other weeks have packs and offers of other sizes.
    for (const char* week : {"stars", "music", "fair"}) {
        Pass(7 * 24 * 3600);
        OpenShop();
        Shoot(std::string("sales_") + week);
    }
}
