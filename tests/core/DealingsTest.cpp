#include "PlayerTest.h"
#include "core/DecoPurchase.h"
#include "core/ItemSale.h"
#include "core/Recycling.h"
#include "core/UpdatedStatus.h"
#include "core/records/RecycleData.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"

using U = UserDataManager;

// Deco 22 is the second rank of 20. Item 1 is produced, 7 is a tool, 8 is the coupon.
class DealingsTest : public PlayerTest {
protected:
    void SetUp() override {
        PlayerTest::SetUp();
        Install<DecoArrangeRankHolder>(R"(
            {"id":12,"rank":1,"rarity":2,"default_recycle_point":8},
            {"id":22,"rank":2,"rarity":2,"rank_unlock_deco_num":3,"rank_unlock_coin_num":400,"coin_purchase":250})");
        Install<ItemHolder>(R"({"id":1,"enabled":true,"type":1}, {"id":8,"enabled":true,"type":4},
            {"id":7,"enabled":true,"type":2,"special_coupon":2,"special_xp":20})");
        Install<ProductionItemHolder>(R"({"id":1,"order_coin":7})");
        SettingHolder::INSTANCE->rows.add(make<Setting>(Setting{.key = "coupon_item_id", .value = 8}));
        SettingHolder::Install(SettingHolder::INSTANCE);
        U::SetDecoRank(20, 1);
    }
};

TEST_F(DealingsTest, ARankIsReachedOnceAndBoughtAgainForLess) {
    U::AddDeco(20, 5);
    U::SetCoin(1000);
    EXPECT_FALSE(DecoPurchase::Of(20));
    EXPECT_FALSE(DecoPurchase::Of(21));
    DecoPurchase rankUp = DecoPurchase::Of(22);
    ASSERT_TRUE(rankUp.isRankUp);
    EXPECT_EQ(rankUp.MissingCopies(), 0);
    Ref<UpdatedStatus> status = rankUp.Buy();
    EXPECT_EQ(status->coin, 600);
    EXPECT_EQ(toJson(status->decos), R"({"20":2,"22":1})");

    EXPECT_EQ(DecoPurchase::Of(22).MissingCopies(), 1);
    U::SetDecoRank(20, 2);
    DecoPurchase again = DecoPurchase::Of(22);
    EXPECT_FALSE(again.isRankUp);
    EXPECT_EQ(again.MissingCopies(), 0);
    EXPECT_EQ(toJson(again.Buy()->decos), R"({"22":2})");
    EXPECT_EQ(U::GetCoin(), 350);
    U::SetDecoRank(20, 0);
    EXPECT_FALSE(DecoPurchase::Of(22)) << "the rank before it isn't reached";
}

TEST_F(DealingsTest, RecyclingMayFillThePointsToTheirLimit) {
    U::AddDeco(20, 5);
    U::AddRecyclePoints(1000 - 4 * 8);
    EXPECT_FALSE((Recycling{20, 5}).HasRoom());
    Recycling four{20, 4};
    ASSERT_TRUE(four.HasRoom());
    Ref<UpdatedStatus> status = four.Do(77);
    EXPECT_EQ(status->recyclePoint, 1000);
    EXPECT_EQ(toJson(status->decos), R"({"20":1})");
    EXPECT_EQ(U::GetRecycleHistories()[0]->recyclePoint, 32);
}

TEST_F(DealingsTest, SalesAreLimitedByTheRoomForTheirPayment) {
    U::AddItem(1, 5, false);
    U::SetCoin(990);
    ItemSale goods = ItemSale::Of(1);
    EXPECT_EQ(goods.Price(3), 12);
    EXPECT_EQ(goods.Most(), 2);
    EXPECT_EQ(toJson(goods.Sell(2)->items), R"({"1":3})");
    EXPECT_EQ(U::GetCoin(), 998);
    EXPECT_FALSE(ItemSale::Of(8));

    U::AddItem(7, 9, false);
    U::AddItem(8, 94, false);
    ItemSale tool = ItemSale::Of(7);
    EXPECT_EQ(tool.payment, PresentType::ITEM);
    EXPECT_EQ(tool.Most(), 2);
    EXPECT_EQ(toJson(tool.Sell(2)->items), R"({"7":7,"8":98})");
    tool = ItemSale::Of(7);
    EXPECT_EQ(tool.payment, PresentType::XP) << "two more coupons don't fit";
    EXPECT_EQ(tool.Sell(3)->xp, 60);
}
