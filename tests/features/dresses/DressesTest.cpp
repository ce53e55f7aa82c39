#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/records/DressData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/CharaDressShopHolder.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Search.h"
#include "farm/characters/CharacterFigure.h"
#include "features/dresses/CharaDressDataManager.h"
#include "features/dresses/FittingRoom.h"
#include "features/dresses/UiCharaDressPresentPopup.h"
#include "features/dresses/UiCharaDressRentalExpiredPopup.h"
#include "features/dresses/UiDressUpItemListPopup.h"
#include "features/dresses/UiDressupRentalPopup.h"
#include "features/purchase/IAPManager.h"
#include "features/purchase/LocalStore.h"
#include "features/purchase/PurchaseReplay.h"

using User = UserDataManager;

static constexpr int YUKATA = 303, MINZELIS_OWN = 300, LEAF_HAT = 402;
static std::int64_t now() { return CommonUtil::DeviceTime(); }

// Trying on, buying, renting and receiving dresses, in the whole game.
class DressesTest : public GameStage {
protected:
    void TapAndWait(const std::string& path) {
        Tap(path);
        Run(0.5f);
    }
    void TapOnceThere(const std::string& path) {  // waits until an answer of the server has brought it
        ASSERT_TRUE(WaitFor([&path] { return bool(findSeen(path)); })) << path;
        Run(0.4f);
        TapAndWait(path);
    }
    static void Shoot(const std::string& name) {
        static const char* const suffixes[] = {"en", "ja", "zh_tw"};
        Lang language = GameData::INSTANCE->localSaveData->lang;
        GameStage::Shoot("dresses_" + name + "_" +
                         suffixes[language == Lang::JA      ? 1
                                  : language == Lang::ZH_TW ? 2
                                                            : 0]);
    }
    void OpenRack(int id) { UiDressUpItemListPopup::Open(CharaDressShopHolder::INSTANCE->FindById(id)); }
    void PayAtTheTill() {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("PlayTillWindow")); }));
        Run(0.5f);
        Tap("PlayTillWindow/Yes");
    }
    static void MakeRentsCheaper(int dress, int jewels) {
        auto promotion = make<DressRentalPromotion>();
        promotion->id = 1;
        promotion->jewel = jewels;
        promotion->endTime = now() + 60000;
        promotion->dressIDs = {dress};
        GameData::INSTANCE->dressRentalPromotionData->dressRentalPromotions = {promotion};
    }
};

TEST_F(DressesTest, Looks) {
    for (Lang language : {Lang::JA, Lang::ZH_TW, Lang::EN}) {
        Open(R"({"level": 12, "jewels": 200, "dresses": [203], "rentals": {"103": 3000}})", language);
        MakeRentsCheaper(YUKATA, 20);
        Tap("farm-menu0");
        Run(0.5f);
        TapAndWait("ShopTabs/CharaDress");
        Shoot("shop");
        TapAndWait("DressUpShopGroup/Rack3");
        Run(1);
        Shoot("list");
        TapAndWait("PurchaseSwitch/ToRent");
        Shoot("list_rent");
        TapAndWait("Dress303/Rental");
        Run(1);
        Shoot("rental");
        TapAndWait("UiDressupRentalPopup/UiCloseButton");
        TapAndWait("PurchaseSwitch/ToBuy");
        TapAndWait("Dress103/PurchaseByJewel");
        Shoot("buy");
        TapAndWait("UiDressupJewelPurchasePopup/UiCloseButton");
        TapAndWait("UiDressUpItemListPopup/UiCloseButton");

        popups->CreatePopup<UiCharaDressRentalExpiredPopup>(true)->Init(LEAF_HAT);
        Run(1);
        Shoot("rental_over");
        TapAndWait("UiCharaDressRentalExpiredPopup/UiButtonOk");

        auto present = make<DressPresent>();
        present->dressPresentId = 7;
        present->alternativeJewel = 100;
        present->dressId1 = 304;
        present->dressId2 = 104;
        present->dressId3 = 404;
        present->dressId4 = 203;
        present->endTime = now() + CommonUtil::DAY;
        present->messageEn = "Something warm";
        present->messageJa = "あったかい冬じたく";
        present->messageZhTw = "暖暖的冬裝";
        UiCharaDressPresentPopup::Open({present, present});
        Run(0.7f);
        Shoot("present");
        TapAndWait("UiCharaDressPresentPopup/Choice5");
        Shoot("present_jewels");
        TapAndWait("UiCharaDressPresentConfirmPopup/No");
        TapAndWait("UiCharaDressPresentPopup/Choice1");
        Shoot("present_dress");
    }
}

TEST_F(DressesTest, TheCharacterInTheFittingRoomTurnsAround) {
    Open(R"({"level": 12})");
    OpenRack(3);
    const FittingRoom& room = *findFirst<FittingRoom>();
    auto sees = [](const std::string& who, const Handle<CharacterFigure>& figure) {
        return figure->object.get<SpriteAnimation>()->animations == findAsset<AnimationSet>(who);
    };
    for (bool fromFront : {true, false, true}) {
        std::string who = fromFront ? "bramblo" : "bramblo_back",
                    inMirror = fromFront ? "bramblo_back" : "bramblo";
        EXPECT_TRUE(WaitFor([&] { return sees(who, room.who); }));
        EXPECT_TRUE(sees(inMirror, room.reflection));
    }
    Tap("Dress303");
    EXPECT_TRUE(sees("minzeli", room.who));
}

TEST_F(DressesTest, APresentThatWasPutOffWaitsInTheWardrobe) {
    Open(R"({"level": 12, "dressPresent": true})");
    int jewels = User::GetTotalJewel();
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiCharaDressPresentPopup")); }));
    Run(0.5f);
    TapAndWait("UiCharaDressPresentPopup/UiCloseButton");
    TapAndWait("farm-menu1");
    TapAndWait("UiItemArea/Tabs/DressUp");
    Run(6);
    EXPECT_FALSE(findSeen("UiCharaDressPresentPopup")) << "the present is offered by itself only once";
    Shoot("wardrobe");
    TapAndWait("Dresses/Bar/Present");
    TapAndWait("UiCharaDressPresentPopup/Choice5");
    TapAndWait("UiCharaDressPresentConfirmPopup/Yes");
    Run(1);
    EXPECT_GT(User::GetTotalJewel(), jewels);
    EXPECT_FALSE(findSeen("Dresses/Bar/Present"));
    jewels = User::GetTotalJewel();
    OpenAgain();
    EXPECT_EQ(User::GetTotalJewel(), jewels);
    EXPECT_FALSE(User::GetEnabledDressPresents(now()).size());
}

TEST_F(DressesTest, TheNextMonthsPresentArrivesWhileTheGameIsOpen) {
    Open(R"({"level": 12})");
    EXPECT_FALSE(User::GetEnabledDressPresents(now()).size());
    for (int fortnights = 0; fortnights < 2; ++fortnights) Pass(16 * 24 * 3600);
    EXPECT_TRUE(WaitFor([] { return User::GetEnabledDressPresents(now()).size() == 1; }));
}

TEST_F(DressesTest, TheMonthsPresentClosesWhenTheMonthEnds) {
    Open(R"({"level": 12, "dressPresent": true})");
    UiCharaDressPresentPopup::Open(User::GetEnabledDressPresents(now()));
    Run(0.5f);
    EXPECT_TRUE(findSeen("UiCharaDressPresentPopup"));
    for (int fortnights = 0; fortnights < 2; ++fortnights) Pass(16 * 24 * 3600);
    Run(0.5f);
    EXPECT_FALSE(findSeen("UiCharaDressPresentPopup"));
}

TEST_F(DressesTest, AnExpiredRentalOfADressThatTheTablesLackIsIgnored) {
    Open(R"({"level": 12, "rentals": {"303": 10}})");
    GameData::INSTANCE->dressData->dressRentals[0]->dressId = 99999;
    Pass(11 * 60);
    EXPECT_FALSE(User::FindEndedRental(now()));
}

TEST_F(DressesTest, MissingJewelsAndTicketsAreReportedBeforeAPurchase) {
    Open(R"({"level": 12, "jewels": 0})");
    User::UseJewel(User::GetTotalJewel());
    OpenRack(3);
    Run(0.5f);
    TapAndWait("Dress303/PurchaseByJewel");
    TapAndWait("UiDressupJewelPurchasePopup/JewelPurchaseButton");
    TapAndWait("UiInsufficientObjectPurchasePopup/UiCloseButton");
    TapAndWait("UiDressupJewelPurchasePopup/UiCloseButton");
    TapAndWait("PurchaseSwitch/ToRent");
    TapAndWait("Dress303/Rental");
    TapAndWait("UiDressupRentalPopup/UseRentalItemButton");
    TapAndWait("UiOkPopup/Ok");
    EXPECT_TRUE(findSeen("UiDressupRentalPopup"));
    EXPECT_FALSE(User::IsAvailableCharaDress(YUKATA, now()));
}

TEST_F(DressesTest, APriceThatHasChangedIsReportedBeforeAnythingIsPaid) {
    Open(R"({"level": 12, "jewels": 200})");
    int jewels = User::GetTotalJewel();
    MakeRentsCheaper(YUKATA, 1);  // the server has another price
    UiDressupRentalPopup::Open({}, YUKATA);
    Run(0.5f);
    TapAndWait("UiDressupRentalPopup/RentalJewelButton");
    TapOnceThere("UiOkPopup/Ok");
    EXPECT_FALSE(findSeen("UiDressupRentalPopup"));
    EXPECT_FALSE(User::IsAvailableCharaDress(YUKATA, now()));
    EXPECT_EQ(User::GetTotalJewel(), jewels);
    EXPECT_FALSE(User::FindDressRentalPromotion(YUKATA, now()) &&
                 User::FindDressRentalPromotion(YUKATA, now())->jewel == 1)
        << "the game has fetched the server's prices";
}

TEST_F(DressesTest, ADressWhoseRentalEndsIsTakenOffAndStaysOffWhenRentedAgain) {
    Open(R"({"level": 12, "jewels": 200, "rentals": {"303": 10}})");
    CharaDressDataManager::Wear(YUKATA);
    Run(0.5f);
    EXPECT_TRUE(User::IsBeingWornCharaDress(YUKATA));
    Pass(11 * 60);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiCharaDressRentalExpiredPopup")); }));
    Run(0.5f);
    TapAndWait("UiCharaDressRentalExpiredPopup/RerentButton");
    TapAndWait("UiDressupRentalPopup/RentalJewelButton");
    TapOnceThere("UiRentedCharaDressPopup/UiButtonOk");
    EXPECT_FALSE(findSeen("UiCharaDressRentalExpiredPopup"));
    EXPECT_TRUE(User::IsRentingCharaDress(YUKATA, now()));
    EXPECT_TRUE(User::IsBeingWornCharaDress(MINZELIS_OWN));
    OpenAgain();
    EXPECT_TRUE(User::IsRentingCharaDress(YUKATA, now()));
    EXPECT_TRUE(User::IsBeingWornCharaDress(MINZELIS_OWN)) << "the server stores the dress that is worn";
}

TEST_F(DressesTest, BuyingARentedDressForMoneyReturnsTheJewelsOfItsRent) {
    Open(R"({"level": 12, "rentals": {"303": 30}})");
    int jewels = User::GetTotalJewel();
    OpenRack(3);
    Run(0.7f);
    TapAndWait("Dress303/PurchaseByMoney");
    PayAtTheTill();
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiJewelBackPopup")); }));
    Run(0.7f);
    Shoot("jewels_back");
    TapAndWait("UiJewelBackPopup/UiButtonOk");
    OpenAgain();
    EXPECT_TRUE(User::HasCharaDress(YUKATA));
    EXPECT_GT(User::GetTotalJewel(), jewels);
}

TEST_F(DressesTest, AfterPayingForAnUnknownDressThePlayerChoosesAgain) {
    Open(R"({"level": 12})");
    static_cast<LocalStore&>(service<PlatformStore>()).delivery = LocalStore::Delivery::NEXT_START;
    OpenRack(3);
    Run(0.7f);
    TapAndWait("Dress303/PurchaseByMoney");
    PayAtTheTill();
    Restart();
    GameData::INSTANCE->dressData->inProgressDressID = 0;
    ASSERT_TRUE(IAPManager::Instance()->AreTherePendingPaidCharaDressProduct());
    PurchaseReplay::Start();
    TapOnceThere("UiOkPopup/Ok");
    Shoot("choose");
    Tap("Dress101/PurchaseByMoney");
    ASSERT_TRUE(WaitFor([] { return User::HasCharaDress(101); }));
    EXPECT_TRUE(WaitFor([] { return !IAPManager::Instance()->AreTherePendingPaidProducts(); }));
    EXPECT_FALSE(User::HasCharaDress(YUKATA));
}

// The server has taken the receipt, but the game ends before the answer arrives.
TEST_F(DressesTest, ADressThatHasArrivedIsntPromisedAgain) {
    Open(R"({"level": 12})");
    SetFaults(R"([{"path": "api/v1/iap/dress/android", "lost": true}])");
    OpenRack(3);
    Run(0.7f);
    TapAndWait("Dress303/PurchaseByMoney");
    PayAtTheTill();
    ASSERT_TRUE(WaitFor([] { return User::HasCharaDress(YUKATA); }));
    Run(1);
    Restart();
    SetFaults("[]");
    ASSERT_TRUE(User::HasCharaDress(YUKATA));
    ASSERT_TRUE(IAPManager::Instance()->AreTherePendingPaidCharaDressProduct());
    PurchaseReplay::Start();
    TapOnceThere("UiOkPopup/Ok");
    EXPECT_FALSE(IAPManager::Instance()->AreTherePendingPaidProducts());
    EXPECT_FALSE(findFirst<UiDressUpItemListPopup>())
        << "the dress is known, so the player needn't choose again";
}

TEST_F(DressesTest, AnExpiredRentalCantBeRenewedOnceItsShopHasClosed) {
    Open(R"({"level": 12, "rentals": {"303": 10}})");
    TapAndWait("farm-menu0");
    TapAndWait("ShopTabs/CharaDress");
    EXPECT_TRUE(findSeen("DressUpShopGroup/Rack3"));
    CharaDressShopHolder::INSTANCE->FindById(3)->show_at_shop_until = std::to_string(now() / 1000 + 60);
    Pass(11 * 60);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiCharaDressRentalExpiredPopup")); }));
    EXPECT_FALSE(existsActive("DressUpShopGroup/Rack3"));
    Run(0.5f);
    TapAndWait("UiCharaDressRentalExpiredPopup/UiButtonOk");
    Shoot("sold_out");
    TapAndWait("UiYesNoPopup/No");
    EXPECT_TRUE(findSeen("UiCharaDressRentalExpiredPopup"));
    PressBack();
    Run(0.5f);
    TapAndWait("UiYesNoPopup/Yes");
    EXPECT_FALSE(findSeen("UiCharaDressRentalExpiredPopup"));
    EXPECT_FALSE(User::FindEndedRental(now()));
}
