#include "GameStage.h"
#include "core/BoxOdds.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/DailyShopEntity.h"
#include "core/tables/SettingHolder.h"
#include "engine/robot/Eye.h"
#include "features/mainscreen/MainPages.h"
#include "features/mainscreen/MenuPlace.h"
#include "features/shop/DailyShop.h"
#include "features/shop/ShopPurchase.h"

static constexpr int VARIED_BOOKS = 4001800, HAMMER = 90006, FENCE = 5000100;
static constexpr int GOLD_BOX = 4;

// The shop in the whole game.
class ShopTest : public GameStage {
protected:
    void OpenShop(const std::string& beginning = R"({"level": 12, "coins": 5000, "jewels": 100})",
                  Lang language = Lang::EN) {
        Open(beginning, language);
        Tap("farm-menu0");
        Run(0.6f);
    }
    void TapGoods(int place) {
        Tap("DailyShopGroup/Goods" + std::to_string(place));
        Run(0.5f);
    }
    void Buy(int place) {
        TapGoods(place);
        Tap("UiShopItemConfirmPopup/UiButtonOk");
        Run(0.5f);
    }
    static bool IsBought(int place) {
        return GameData::INSTANCE->dailyShopList->dailyShopItems[place - 1]->purchasedAt;
    }
    static ShopGoods Offer(PresentType type, int code, int amount, ShopPrice price) {
        ShopGoods goods;
        goods.reward = {amount, code, type};
        goods.price = price;
        return goods;
    }
    void Ask(const ShopGoods& goods) {
        ShopPurchase::OnShopButtonClick(goods);
        Run(0.5f);
    }
};

TEST_F(ShopTest, Looks) {
    for (Lang language : {Lang::JA, Lang::EN, Lang::ZH_TW}) {
        std::string suffix = language == Lang::JA ? "_ja" : language == Lang::EN ? "_en" : "_zh_tw";
        OpenShop(R"({"level": 12, "coins": 5000, "jewels": 100})", language);
        Shoot("shop_today" + suffix);
        MainPages::GotoJewelShop();
        Run(1);
        Shoot("shop_jewels" + suffix);

        Ask(Offer(PresentType::DECO, VARIED_BOOKS, 2, {ShopCurrencyType::COIN, 9000}));
        Shoot("shop_confirm_deco" + suffix);
        Tap("UiShopItemConfirmPopup/ShowArrangeButton");
        Run(0.5f);
        Shoot("shop_looks" + suffix);
        Tap("UiShopArrangeDecosConfirmationPopup/UiCloseButton");
        Tap("UiShopItemConfirmPopup/UiCloseButton");
        Run(0.5f);
        ShopGoods hammers = Offer(PresentType::ITEM, HAMMER, 2, {ShopCurrencyType::JEWEL, 12});
        hammers.stockCount = 3;
        Ask(hammers);
        Shoot("shop_confirm_item" + suffix);
        Tap("UiShopItemConfirmPopup/UiCloseButton");
        Run(0.5f);
        Ask(Offer(PresentType::PRESENT_BOX, GOLD_BOX, 1, {ShopCurrencyType::JEWEL, 40}));
        Shoot("shop_confirm_box" + suffix);
        Tap("UiShopItemConfirmPopup/BoxDetailButton");
        Run(0.5f);
        Shoot("shop_box_odds" + suffix);
        Tap("UiPresentBoxOddsPopup/NoPromiseOddsGroup/Odds/Rare");
        Run(0.5f);
        Shoot("shop_box_decos" + suffix);
    }
}

TEST_F(ShopTest, SellsEveryKindOnce) {
    // A free ore, a box, hammers, fences, and a boost for jewels.
    OpenShop(R"({"level": 15, "coins": 2000, "jewels": 100, "dailyShop": [1, 4, 9, 111, 11]})");
    constexpr int ORE = 90007;
    int coins = UserDataManager::GetCoin(), hammers = UserDataManager::GetItemCount(HAMMER);
    int ores = UserDataManager::GetItemCount(ORE);
    TapGoods(1);  // free goods are bought without a question
    EXPECT_TRUE(IsBought(1));
    EXPECT_EQ(UserDataManager::GetItemCount(ORE), ores + 1);
    TapGoods(1);
    EXPECT_EQ(UserDataManager::GetItemCount(ORE), ores + 1) << "free goods are given once";

    Buy(3);
    EXPECT_EQ(UserDataManager::GetItemCount(HAMMER), hammers + 2);
    int fences = UserDataManager::GetDecoCount(FENCE);
    Buy(4);
    EXPECT_EQ(UserDataManager::GetDecoCount(FENCE), fences + 5);
    EXPECT_EQ(UserDataManager::GetCoin(), coins - 800 - 60);
    int jewels = UserDataManager::GetTotalJewel();
    Buy(5);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 8);
    Run(3);
    Shoot("shop_bought");

    Buy(2);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); }));
    Run(3);
    Shoot("shop_box_arrives");
}

TEST_F(ShopTest, MissingCoinsAreBoughtBeforeTheGoods) {
    // Hammers, an expensive deco, and a lottery ticket.
    OpenShop(R"({"level": 15, "jewels": 5, "dailyShop": [9, 125, 14]})");
    int hammers = UserDataManager::GetItemCount(HAMMER);
    Buy(1);
    Shoot("shop_shortage");
    EXPECT_FALSE(IsBought(1));
    Tap("UiInsufficientObjectPurchasePopup/MakePurchase");
    Run(0.5f);
    EXPECT_TRUE(IsBought(1));
    EXPECT_EQ(UserDataManager::GetItemCount(HAMMER), hammers + 2);
    EXPECT_EQ(UserDataManager::GetCoin(), 0);
    EXPECT_FALSE(findSeen("UiShopItemConfirmPopup"));
}

// Midnight comes while the player thinks about the coins that are missing.
TEST_F(ShopTest, ThePurchaseClosesWhenTheDaysGoodsChange) {
    OpenShop(R"({"level": 15, "jewels": 50, "dailyShop": [9, 125, 14]})");
    int jewels = UserDataManager::GetTotalJewel();
    Buy(1);
    EXPECT_TRUE(findSeen("UiInsufficientObjectPurchasePopup"));
    Pass(86400);
    Run(0.5f);
    EXPECT_FALSE(findSeen("UiInsufficientObjectPurchasePopup"));
    EXPECT_FALSE(findSeen("UiShopItemConfirmPopup"));
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels);
}

TEST_F(ShopTest, ASecondTapOpensNoSecondQuestion) {
    OpenShop();
    ShopGoods hammer = Offer(PresentType::ITEM, HAMMER, 1, {ShopCurrencyType::COIN, 10});
    ShopPurchase::OnShopButtonClick(hammer);
    Ask(hammer);
    EXPECT_EQ(popups->GetPopupCount(), 1);
}

TEST_F(ShopTest, PointsAreTraded) {
    for (Lang language : {Lang::JA, Lang::ZH_TW, Lang::EN}) {
        OpenShop(R"({"level": 12, "coins": 500, "recyclePoints": 600, "points": 700})", language);
        Tap("UiShopArea/ShopTabs/PointTrade");
        Run(0.3f);
        Shoot(language == Lang::JA   ? "shop_trades_ja"
              : language == Lang::EN ? "shop_trades_en"
                                     : "shop_trades_zh_tw");
    }
    auto trade = [this](int place) {
        Tap("TradeShopGroup/Goods" + std::to_string(place));
        Run(0.5f);
        Tap("UiShopItemConfirmPopup/UiButtonOk");
        Run(0.5f);
    };
    int hammers = UserDataManager::GetItemCount(HAMMER);
    for (int i = 0; i < 5; ++i) trade(2);
    EXPECT_EQ(UserDataManager::GetItemCount(HAMMER), hammers + 5);
    EXPECT_EQ(UserDataManager::GetRecyclePoint(), 600 - 5 * 40);
    EXPECT_TRUE(findSeen("TradeShopGroup/Goods2/PostBuy")) << "the week's stock is gone";
    EXPECT_EQ(shownText(*See("PointShopRecycleTab/Count")), "400");
    Run(2);
    Tap("Points/RecycleShopHistory");
    Run(0.5f);
    Shoot("shop_trade_history");
    Tap("UiRecycleHistoryPopup/ChangeHistoryButton");
    Run(0.5f);
    Shoot("shop_recycle_history");
    Tap("UiRecycleHistoryPopup/UiCloseButton");
    Run(0.5f);

    Tap("Points/PointShopMileTab");
    Run(0.3f);
    Shoot("shop_clovers");
    trade(3);
    EXPECT_EQ(UserDataManager::GetSubscriptionPoint(), 100);
    Run(2);
    trade(1);  // too expensive
    EXPECT_EQ(UserDataManager::GetSubscriptionPoint(), 100);
    Tap("UiOkPopup/Ok");
    Tap("UiShopItemConfirmPopup/UiCloseButton");
    Run(0.5f);

    Tap("Points/PointShopRecycleTab");
    Run(0.3f);
    trade(6);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); }));
}

TEST_F(ShopTest, CloversAreTradedBeforeRecyclingOpens) {
    OpenShop(R"({"level": 4, "points": 700})");
    Tap("UiShopArea/ShopTabs/PointTrade");
    Run(0.5f);
    Tap("TradeShopGroup/Goods3");
    Run(0.5f);
    Tap("UiShopItemConfirmPopup/UiButtonOk");
    EXPECT_EQ(UserDataManager::GetSubscriptionPoint(), 100);
    Run(2);
    Tap("Points/PointShopRecycleTab");
    Run(0.5f);
    Shoot("shop_no_recycling");
    Tap("UiOkPopup/Ok");
}

TEST_F(ShopTest, TheMenuTellsHowManyJewelsThereAre) {
    Open(R"({"level": 12, "jewels": 100})");
    menuPlace(MenuPlace::Jewel)();
    Run(0.5f);
    EXPECT_EQ(shownText(*See("UiJewelDetailPopup/Total/Count")),
              std::to_string(UserDataManager::GetTotalJewel()));
    Shoot("shop_jewel_detail");
}

TEST_F(ShopTest, GoodsThatDontFitAreNotSold) {
    OpenShop();
    auto fits = [](std::initializer_list<PresentBoxItem> items) {
        List<Ref<PresentBoxItem>> list;
        for (const PresentBoxItem& item : items) list.add(make<PresentBoxItem>(item));
        return ShopPurchase::CheckItemsCrossMaxAndShopPopup(list);
    };
    int most = MaxDirectory::INGREDIENT_ITEM_UPPER_LIMIT() - UserDataManager::GetItemCount(HAMMER);
    EXPECT_TRUE(fits({{most, HAMMER, PresentType::ITEM}}));
    EXPECT_FALSE(fits({{most, HAMMER, PresentType::ITEM}, {1, HAMMER, PresentType::ITEM}}));
    Run(0.5f);
    Tap("UiOkPopup/Ok");
    SettingHolder::INSTANCE->FindByKey("jewel_purchasable_upper_limit")->value += 1000;
    int room = MaxDirectory::JEWEL_PURCHASABLE_UPPER_LIMIT() - UserDataManager::GetTotalJewel();
    EXPECT_TRUE(fits({{room, 0, PresentType::JEWEL_PAID}})) << "bought jewels have a higher limit";
    EXPECT_FALSE(fits({{room, 0, PresentType::JEWEL_PAID}, {room, 0, PresentType::JEWEL_FREE}}));
    Run(0.5f);
    Tap("UiOkPopup/Ok");
}

TEST_F(ShopTest, TheDaysGoodsChangeAtTheirHour) {
    OpenShop();
    std::int64_t hour = DailyShop::NextReset(0);
    EXPECT_EQ(DailyShop::NextReset(hour - 1), hour);
    EXPECT_EQ(DailyShop::NextReset(hour), hour);
    EXPECT_EQ(DailyShop::NextReset(hour + 1), hour + CommonUtil::DAY);

    int today = GameData::INSTANCE->dailyShopList->latestId;
    Pass(86400);
    ASSERT_TRUE(WaitFor([today] { return GameData::INSTANCE->dailyShopList->latestId == today + 1; }));
    Run(0.2f);
    EXPECT_FALSE(findSeen("UiShopArea/Blocker"));
}

TEST(BoxOdds, MatchTheDraws) {
    for (int promise = 0; promise <= Rarity::ULTRA_RARE; ++promise) {
        int drawn[Rarity::ULTRA_RARE + 1] = {};
        for (int i = 0; i < BoxOdds::WHOLE; ++i) ++drawn[BoxOdds::RarityOf(i, promise)];
        for (int rarity = Rarity::NORMAL; rarity <= Rarity::ULTRA_RARE; ++rarity)
            EXPECT_EQ(BoxOdds::Of(rarity, promise), drawn[rarity]) << rarity << " of " << promise;
    }
    EXPECT_EQ(BoxOdds::Of(Rarity::SUPER_RARE, Rarity::SUPER_RARE), 999) << "one in a thousand is ultra rare";
}
