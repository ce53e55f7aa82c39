#include "GameStage.h"
#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/robot/Eye.h"
#include "farm/touch/FarmEvent.h"
#include "features/inventory/ThingDealings.h"
#include "features/inventory/UiArrangeMeter.h"

using U = UserDataManager;

// What can be done with decos and items. Deco 2000200 is a log hut, whose second rank takes three copies.
class DealingsTest : public GameStage {
protected:
    static constexpr int HUT = 2000200, HOUSE = 2000210, FLOWERS = 3000200, BEAR = 4001500;
    static constexpr int EGG = 30201, PICKAXE = 90001, COUPON = 92001;
    static std::string Player(const std::string& more = "") {
        return R"({"level": 12, "coins": 12480, "recyclePoints": 20, "stories": [32],
                   "decos": {"2000200": 4, "3000200": 12, "2001300": 3, "4001500": 1, "3000600": 5},
                   "items": {"30201": 8, "10101": 12, "90001": 5, "90002": 5, "90007": 2, "92001": 3, "95001": 1})" +
               more + "}";
    }

    void OpenPage(const std::string& player, Lang language = Lang::EN) {
        Open(player, language);
        Tap("farm-menu1");
        Run(0.6f);
    }
    void TapDeco(int id) {
        Tap("decoIcon_" + std::to_string(id));
        Run(0.3f);
    }
    void TapItem(int id, const std::string& kind = "") {
        Tap("UiItemArea/Tabs/Items");
        Run(0.2f);
        if (!kind.empty()) Tap(kind);
        Run(0.2f);
        Tap("itemIcon_" + std::to_string(id));
        Run(0.3f);
    }
    static bool IsPlacing() { return FarmEvent::Instance->CompareMode(FarmMode::DECO_MOVE); }
};

// Pictures of all panels and popups in the other languages; the tests below draw them in English.
TEST_F(DealingsTest, Looks) {
    for (auto [language, name] : {std::pair{Lang::JA, "_ja"}, {Lang::ZH_TW, "_zh"}}) {
        auto shoot = [name](const std::string& what) { Shoot("dealings_" + what + name); };
        OpenPage(Player(), language);
        TapDeco(HUT);
        shoot("details");
        Tap("BtnDecoDetails");
        Run(0.5f);
        shoot("ranks");
        Tap("BtnRankUp");
        Run(0.5f);
        shoot("rank_confirm");
        popups->CloseAllNonModalPopups();
        Run(0.5f);
        Tap("Bar/Recycle");
        TapDeco(BEAR);
        Tap("RecycleDetailsPanel/Amount/Plus");
        shoot("recycle");
        Tap("BtnHelp");
        Run(0.5f);
        shoot("recycle_help");
        PressBack();
        Run(0.5f);
        Tap("BtnRecycle");
        Run(0.5f);
        shoot("recycle_ask");
        PressBack();
        Run(0.5f);
        TapItem(EGG);
        shoot("sale");
        TapItem(PICKAXE, "Kinds/KeyItems");
        Tap("BtnSell");
        Run(0.5f);
        shoot("exchange");
        PressBack();
        Run(0.5f);
        TapItem(95001);
        shoot("view");
    }
}

TEST_F(DealingsTest, ADecoIsRankedUpAndBoughtAgain) {
    OpenPage(Player());
    int coins = U::GetCoin();
    TapDeco(HUT);
    Shoot("dealings_details");
    Tap("BtnDecoDetails");
    Run(0.5f);
    Shoot("dealings_ranks");
    Tap("BtnRankUp");
    Run(0.5f);
    Shoot("dealings_rank_confirm");
    Tap("BtnArrange");
    ASSERT_TRUE(WaitFor([] { return U::GetDecoRank(HUT) == 2; }));
    EXPECT_EQ(U::GetDecoCount(HUT), 1);
    EXPECT_EQ(U::GetCoin(), coins - 400);
    Run(4);
    Shoot("dealings_rank_up");
    Tap("RankUpCompleteAnimation");
    ASSERT_TRUE(WaitFor(&IsPlacing)) << "the new house goes to the farm";
    Run(1);
    EXPECT_EQ(popups->GetPopupCount(), 0);
    Tap("DecoMoveTool/DecisionButton");
    Run(0.5f);
    EXPECT_EQ(U::GetDecoCount(HOUSE), 0);

    Tap("farm-menu1");
    Run(0.5f);
    TapDeco(HOUSE);
    Shoot("dealings_all_placed");
    Tap("BtnDecoDetails");
    Run(0.5f);
    Shoot("dealings_ranks_again");
    Tap("BtnPurchase");
    Run(0.5f);
    Shoot("dealings_buy_again");
    coins = U::GetCoin();
    Tap("BtnArrange");
    ASSERT_TRUE(WaitFor(&IsPlacing));
    EXPECT_EQ(U::GetDecoCount(HOUSE), 1);
    EXPECT_EQ(U::GetCoin(), coins - 500);
    EXPECT_EQ(U::GetDecoRank(HUT), 2);
}

TEST_F(DealingsTest, MissingCoinsAreBoughtOnTheWay) {
    OpenPage(R"({"level": 12, "jewels": 100, "stories": [32], "decos": {"3000700": 4}})");
    constexpr int RARER = 3000700;
    ASSERT_LT(U::GetCoin(), 1600);
    TapDeco(RARER);
    Tap("BtnDecoDetails");
    Run(0.4f);
    Tap("BtnRankUp");
    Run(1);
    Tap("BtnArrange");
    Run(1);  // a button that pays ignores a tap right after others
    Shoot("dealings_no_coins");
    Tap("UiInsufficientObjectPurchasePopup/MakePurchase");
    EXPECT_TRUE(WaitFor([] { return U::GetDecoRank(RARER) == 2; }));
    EXPECT_EQ(U::GetCoin(), 0);
}

TEST_F(DealingsTest, CopiesBecomeRecyclePoints) {
    OpenPage(Player());
    int copies = U::GetDecoCount(FLOWERS);
    Tap("Bar/Recycle");
    Run(0.2f);
    TapDeco(FLOWERS);
    Tap("RecycleDetailsPanel/BtnHelp");
    Run(0.5f);
    Shoot("dealings_recycle_help");
    Tap("UiRecycleHelpPopup/UiButtonOk");
    Run(0.5f);
    for (int i = 0; i < 10; ++i) Tap("RecycleDetailsPanel/Amount/Plus");
    Shoot("dealings_recycle");
    Tap("BtnRecycle");
    Run(0.5f);
    Shoot("dealings_recycle_ask");
    Tap("UiDecoRecycleYesNoPopup/Yes");
    Run(0.5f);
    EXPECT_EQ(U::GetDecoCount(FLOWERS), copies - 10);
    EXPECT_EQ(U::GetRecyclePoint(), 20 + 10 * 2 + 5);

    U::ChangeFavoriteState(FLOWERS, true);
    TapDeco(FLOWERS);
    Tap("RecycleDetailsPanel/Amount/Plus");
    Tap("BtnRecycle");
    Run(0.5f);
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    EXPECT_EQ(U::GetDecoCount(FLOWERS), copies - 10) << "a favourite isn't recycled";
    Tap("UiItemArea/Tabs/Items");
    Shoot("dealings_after_recycling");
}

TEST_F(DealingsTest, RecyclingARareDecoAsksTwice) {
    OpenPage(R"({"level": 12, "decos": {"2000500": 2}})");
    Tap("Bar/Recycle");
    Run(0.2f);
    TapDeco(2000500);
    Tap("RecycleDetailsPanel/Amount/Plus");
    Tap("BtnRecycle");
    Run(0.5f);
    Tap("UiDecoRecycleYesNoPopup/Yes");
    Run(0.5f);
    EXPECT_EQ(U::GetDecoCount(2000500), 2);
    Shoot("dealings_recycle_rare");
    Tap("UiYesNoPopup/Yes");
    Run(0.5f);
    EXPECT_EQ(U::GetDecoCount(2000500), 1);
}

TEST_F(DealingsTest, APanelTellsHowToFindADecoThatWasNeverHad) {
    OpenPage(R"({"level": 12, "decos": {"2000200": 1}})");
    auto told = [this](int id) {
        ThingDealings::ShowDecoDetailsPanel(See("decoIcon_2000200"), id, true);
        Run(0.3f);
        return shownText(*See("UnobtainedDetailsPanel"));
    };
    EXPECT_NE(told(2001600).find("from level 14"), std::string::npos);
    Shoot("dealings_locked");
    EXPECT_NE(told(2000500).find("To the lottery"), std::string::npos);
    EXPECT_NE(told(HOUSE).find("Rank up \"Log hut\""), std::string::npos);
    EXPECT_NE(told(2000220).find("???"), std::string::npos) << "ranks after the next one are secret";
}

TEST_F(DealingsTest, APanelStaysWithItsThingAndEndsWithIt) {
    OpenPage(R"({"level": 12, "items": {"30201": 3}})");
    TapItem(EGG);
    Vec2 before = See("UiItemSalePanel")->center();
    U::AddItem(10101, 1, false);  // strawberries, which come before the eggs
    EventList::Raise(&EventList::AddToUIItemCount, 10101, 1);
    Run(0.2f);
    EXPECT_GT(See("UiItemSalePanel")->center().x, before.x);
    EXPECT_NE(shownText(*See("UiItemSalePanel")).find("Egg"), std::string::npos);
    U::UseItem(EGG, 3);
    Run(0.2f);
    EXPECT_FALSE(existsActive("UiItemSalePanel"));
}

TEST_F(DealingsTest, ABoostCanBeUsedFromTheItemsPage) {
    OpenPage(R"({"level": 12, "items": {"90002": 1}})");
    TapItem(90002, "Kinds/KeyItems");
    Shoot("dealings_helper");
    Tap("UiItemSalePanel/BtnUse");
    Run(0.5f);
    EXPECT_TRUE(existsActive("UiSpecialItemPopup"));
}

TEST_F(DealingsTest, TheRankMeterShinesOnceThereAreEnoughCopies) {
    OpenPage(R"({"level": 12, "decos": {"2000200": 2}})");
    auto meter = instantiate(findTemplate("UiArrangeMeter")->get<UiArrangeMeter>(), See("UiItemArea"));
    meter->ShowDeco(HUT);
    EXPECT_EQ(shownText(meter->object), "2/3");
    U::AddDeco(HUT, 1);
    EventList::Raise(&EventList::AddToUIDecoCount, HUT, 1);
    EXPECT_TRUE(meter->arrangeOkDisplayParent->shown());
    meter->ShowDeco(3000600);
    EXPECT_FALSE(meter->object.shown()) << "a deco without ranks has no meter";
}

TEST_F(DealingsTest, GoodsAreSoldAndToolsExchanged) {
    OpenPage(Player());
    int coins = U::GetCoin(), pickaxes = U::GetItemCount(PICKAXE), coupons = U::GetItemCount(COUPON);
    TapItem(EGG);
    Shoot("dealings_sale");
    Tap("UiItemSalePanel/Minus");
    Tap("BtnSell");
    Run(3);
    EXPECT_EQ(U::GetItemCount(EGG), 5);
    int paid = 3 * ((ProductionItemHolder::INSTANCE->FindById(EGG)->order_coin + 1) / 2);
    EXPECT_EQ(U::GetCoin(), coins + paid);
    EXPECT_NE(shownText(*See("MainStatus")).find(formatAmount(coins + paid)), std::string::npos);

    TapItem(PICKAXE, "Kinds/KeyItems");
    Tap("UiItemSalePanel/Plus");
    Shoot("dealings_coupons");
    Tap("BtnSell");
    Run(0.5f);
    Shoot("dealings_coupons_ask");
    Tap("UiChangeXPPopup/Yes");
    Run(3);
    EXPECT_EQ(U::GetItemCount(PICKAXE), pickaxes - 2);
    EXPECT_EQ(U::GetItemCount(COUPON), coupons + 2);

    TapItem(COUPON);
    Shoot("dealings_coupon");
    EXPECT_FALSE(existsActive("BtnSell")) << "coupons can't be sold";
}

TEST_F(DealingsTest, WithoutRoomForCouponsToolsBecomeExperience) {
    OpenPage(R"({"level": 12, "items": {"90001": 5, "92001": 999}})");
    int xp = U::GetXp(), pickaxes = U::GetItemCount(PICKAXE);
    TapItem(PICKAXE, "Kinds/KeyItems");
    Tap("BtnSell");
    Run(0.5f);
    Shoot("dealings_exchange");
    Tap("UiChangeXPPopup/Yes");
    Run(3);
    EXPECT_EQ(U::GetItemCount(PICKAXE), pickaxes - 1);
    EXPECT_EQ(U::GetXp(), xp + 20);
}

TEST_F(DealingsTest, ChangingTheFarmsSceneryLeadsToTheTitle) {
    OpenPage(Player());
    TapItem(95001, "Kinds/KeyItems");
    Shoot("dealings_view");
    Tap("BtnChangeBackground");
    Run(1);
    Tap("BtnSkip");
    Run(1);
    Shoot("dealings_view_change");
    Tap("UiOkPopup/Ok");
    EXPECT_TRUE(WaitFor([] { return existsActive("TitleScene"); }));
}
