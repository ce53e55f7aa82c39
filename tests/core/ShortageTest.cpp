#include "PlayerTest.h"
#include "core/ExpandWarehouseByVideoUtil.h"
#include "core/Shortage.h"
#include "core/records/WarehouseMovieData.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/SettingHolder.h"

using U = UserDataManager;

class ShortageTest : public PlayerTest {
protected:
    void SetUp() override {
        PlayerTest::SetUp();
        Install<SettingHolder>(R"({"key":"jewel_coin","value":100}, {"key":"coin_upper_limit","value":1000},
            {"key":"jewel_upper_limit","value":100}, {"key":"ingredient_item_upper_limit","value":99},
            {"key":"video_warehouse_extend_upper_limit","value":3})");
        Install<ItemHolder>(R"({"id":1,"enabled":true,"type":1,"jewel":5})");
    }
};

TEST_F(ShortageTest, MissingItemsAndCoinsAreBoughtForJewels) {
    for (auto [coins, price] : {std::pair{-500, 0}, {0, 0}, {1, 1}, {100, 1}, {101, 2}})
        EXPECT_EQ(Shortage::CalcCostOfCoins(coins), price) << coins;
    EXPECT_EQ(Shortage::CalcCostOfItem(1, 3), 15);
    EXPECT_EQ(Shortage::CalcCostOfItem(1234, 3), 3);  // has no row
    EXPECT_EQ(Shortage::CalcCostOfItem(1, -3), 0);

    U::SetCoin(50);
    U::SetFreeJewel(30);
    U::AddItem(1, 4, false);
    Map<int, int> needed;
    needed.set(1, 6);
    needed.set(1234, 0);
    Shortage missing = Shortage::Of(needed, 151);
    EXPECT_EQ(toJson(missing.items), R"({"1":2})");
    EXPECT_EQ(missing.coins, 101);
    EXPECT_EQ(missing.CalcCost(), 12);
    missing.Buy();
    EXPECT_EQ(U::GetTotalJewel(), 18);
    EXPECT_EQ(U::GetCoin(), 151);
    EXPECT_EQ(U::GetItemCount(1), 6);
    EXPECT_FALSE(Shortage::Of(needed, 151));
}

TEST_F(ShortageTest, TheSmallerOfTrueAndShownCountsIsUsed) {
    struct Page : ShownStock {
        int Item(int) const override { return shown; }
        int shown = 3;
    };
    auto page = make<Page>();
    provided<ShownStock> = page;
    U::AddItem(1, 5, false);
    Map<int, int> needed;
    needed.set(1, 6);
    EXPECT_EQ(Shortage::Of(needed, 0).items[1], 3);
    page->shown = 9;  // only the true count is short
    EXPECT_EQ(Shortage::Of(needed, 0).items[1], 1);
    provided<ShownStock> = nullptr;
}

// The halves of a day begin at 07:00 and 19:00 UTC.
TEST_F(ShortageTest, AVideoEnlargesTheWarehouseOnceInHalfADay) {
    constexpr std::int64_t HOUR = 3600000, MIDNIGHT = 1735084800000;
    using Videos = ExpandWarehouseByVideoUtil;
    WarehouseMovieData& videos = *GameData::INSTANCE->warehouseMovieData;
    EXPECT_TRUE(Videos::CanExpandWarehouseIfVideoWasShown(MIDNIGHT));
    videos = {.watchCount = 2, .lastWatchTime = MIDNIGHT + 7 * HOUR - 1};
    EXPECT_TRUE(Videos::CanExpandWarehouseIfVideoWasShown(MIDNIGHT + 7 * HOUR));
    videos.lastWatchTime = MIDNIGHT + 7 * HOUR;
    EXPECT_FALSE(Videos::CanExpandWarehouseIfVideoWasShown(MIDNIGHT + 19 * HOUR - 1));
    EXPECT_TRUE(Videos::CanExpandWarehouseIfVideoWasShown(MIDNIGHT + 19 * HOUR));
    videos.watchCount = 3;
    EXPECT_FALSE(Videos::CanExpandWarehouseIfVideoWasShown(MIDNIGHT + 19 * HOUR));
}
