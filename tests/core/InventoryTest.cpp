#include "PlayerTest.h"
#include "core/CountDirectory.h"
#include "core/MaxDirectory.h"
#include "core/records/TileEntity.h"
#include "core/records/WarehouseMovieData.h"
#include "core/services/ShownBalances.h"
#include "core/services/ShownStock.h"
#include "core/services/WarehouseAlert.h"
#include "core/tables/CardHolder.h"
#include "core/tables/CharaDressHolder.h"

using Inventory = PlayerTest;
using U = UserDataManager;

static void place(int decoId, int copies) {
    for (int i = 0; i < copies; ++i) U::SetTile(make<TileData>(decoId, decoId, i));
}

TEST_F(Inventory, ItemsThatAreNotProducedHaveALimitEach) {
    U::AddItem(7, 95, false);
    EXPECT_EQ(Heard(), "OnItemAdd");
    U::AddItem(7, 10, true);
    EXPECT_EQ(Heard(), "OnItemCountChange, QuestEvent 1 0 10, QuestEvent 3 7 10");
    EXPECT_EQ(U::GetItemCount(7), 99);
    U::SetItemDict({});
    U::GetItemDict().set(7, 120);
    U::AddItem(7, 1, false);
    EXPECT_EQ(U::GetItemCount(7), 120);
    U::AddItem(1, 500, false);
    EXPECT_EQ(U::GetItemCount(1), 500);
    U::AddItem(1234, 500, false);  // has no row any more, so it is limited like a tool
    EXPECT_EQ(U::GetItemCount(1234), 99);
    EXPECT_EQ(U::GetItemTotalCount(), 500);
}

TEST_F(Inventory, SpendingTooManyIsRefusedButMovesTheShownCount) {
    U::AddItem(7, 2, false);
    Heard();
    EXPECT_FALSE(U::UseItem(7, 3));
    EXPECT_EQ(Heard(), "AddToUIItemCount 7 -3");
    EXPECT_TRUE(U::UseItem(7, 2));
    EXPECT_EQ(Heard(), "OnItemCountChange, AddToUIItemCount 7 -2");
    EXPECT_EQ(U::GetItemTypeCount(), 1);
    U::AddItem(7, 5, false);
    EXPECT_EQ(Heard(), "OnItemAdd");  // the item had been used up, so it counts as new
    EXPECT_FALSE(U::UseDeco(20, 1));
    EXPECT_EQ(Heard(), "AddToUIDecoCount 20 -1");
}

TEST_F(Inventory, VariantsShareTheirStock) {
    U::AddDeco(21, 2);
    EXPECT_EQ(Heard(), "OnDecoAdd, QuestEvent 21 0 2, QuestEvent 22 2 2");
    EXPECT_EQ(U::GetDecoCount(20), 2);
    EXPECT_EQ(U::GetDecoCount(21), 2);
    EXPECT_EQ(U::GetDecoCount(22), 0);
    EXPECT_TRUE(U::IsDecoNew(20));
    U::RemoveDecoFromNewList(20);
    EXPECT_FALSE(U::IsDecoNew(20));
    EXPECT_FALSE(U::NeverHadDeco(20));
}

TEST_F(Inventory, DecosOnTheFarmCountAgainstTheirLimit) {
    place(21, 4);
    U::GetDecoDict().set(20, 5);
    U::AddDeco(20, 3);
    EXPECT_EQ(U::GetDecoCount(20), 6);
    U::GetDecoDict().set(20, 5);
    U::AddDeco(20, 3, true, true);  // one of the placed ones comes back
    EXPECT_EQ(U::GetDecoCount(20), 7);
    place(20, 9);
    U::AddDeco(20, 1);
    EXPECT_EQ(U::GetDecoCount(20), 7);  // above the limit by now, but not taken away
    U::AddDeco(22, 20);
    EXPECT_EQ(U::GetDecoCount(22), 10);
}

TEST_F(Inventory, PlacedDecosAreCountedAnewAfterEveryChange) {
    place(20, 2);
    EXPECT_EQ(U::CountNumPlacedDecos(21), 2);
    U::SetTile(make<TileData>(22, 20, 0));  // in place of the first
    EXPECT_EQ(U::CountNumPlacedDecos(20), 1);
    U::RemoveTile(20, 1);
    EXPECT_EQ(U::CountNumPlacedDecos(20), 0);
    auto first = GameData::INSTANCE;
    GameData::INSTANCE = make<GameData>();  // another player
    place(20, 1);
    EXPECT_EQ(U::CountNumPlacedDecos(20), 1);
    GameData::INSTANCE = first;
    EXPECT_EQ(U::CountNumPlacedDecos(20), 0);
    EXPECT_EQ(U::CountNumPlacedDecos(22), 1);
}

TEST_F(Inventory, TheWarehouseGrowsByLevelsAndVideos) {
    U::SetWarehouseLevel(2);
    GameData::INSTANCE->warehouseMovieData->watchCount = 3;
    EXPECT_EQ(U::GetWarehouseCapacity(false), 70);
    EXPECT_EQ(U::GetWarehouseCapacity(true), 73);
    U::AddItem(1, 72, false);
    U::AddItem(7, 50, false);  // tools take no room in the warehouse
    EXPECT_FALSE(CountDirectory::CheckSurpassWarehouseCapacity(1));
    EXPECT_TRUE(CountDirectory::CheckSurpassWarehouseCapacity(2));
    EXPECT_FALSE(CountDirectory::CheckSurpassWarehouseCapacity(0));
    EXPECT_TRUE(U::GetNextWarehouseLevel());
    U::AddWarehouseLevel();
    EXPECT_FALSE(U::GetNextWarehouseLevel());
}

TEST_F(Inventory, CardsAreListedAsOftenAsTheyCome) {
    Install<CardHolder>(R"({"id":5,"enabled":true})");
    U::AddCard(5);
    U::AddCard(5);
    U::AddCard(6);  // has left the album
    EXPECT_EQ(U::GetCardCount(), 2);
    EXPECT_EQ(U::GetNewCardCount(), 2);
    U::RemoveFromNewCardsList(5);
    EXPECT_TRUE(U::IsCardNew(5));
    U::SetRankUpReceivedCardId(5);
    EXPECT_EQ(U::GetAndConsumeRankUpReceivedCardId(), 5);
    EXPECT_EQ(U::GetAndConsumeRankUpReceivedCardId(), 0);
}

TEST_F(Inventory, DefaultDressesAreOwnedWithoutBeingListed) {
    Install<CharaDressHolder>(R"({"id":1,"enabled":true,"is_default_dress":true},{"id":2,"enabled":true})");
    EXPECT_TRUE(U::HasCharaDress(1));
    EXPECT_FALSE(U::HasCharaDress(2));
    U::AddCharaDress(2);
    EXPECT_TRUE(U::HasCharaDress(2));
    U::AddCharaDress(3);
    EXPECT_FALSE(U::HasCharaDress(3));  // no such dress
}

TEST_F(Inventory, RewardsThatDontFitAreRefused) {
    struct Case {
        PresentType type;
        int code, fits;  // how many fit; one more doesn't
    };
    struct Display : WarehouseAlert {
        int alerts = 0;
        void ShowWarehouseMaxAlert() override { ++alerts; }
    };
    auto display = make<Display>();
    provided<WarehouseAlert> = display;
    U::SetCoin(900);
    U::SetFreeJewel(70);
    U::AddItem(1, 40, false);
    U::AddItem(7, 90, false);
    U::AddDeco(20, 3);
    place(21, 5);
    for (Case c : {Case{PresentType::COIN, 0, 100},
                   {PresentType::JEWEL_FREE, 0, 30},
                   {PresentType::ITEM, 1, 10},
                   {PresentType::ITEM, 7, 9},
                   {PresentType::DECO, 20, 2}}) {
        EXPECT_TRUE(MaxDirectory::CheckWontGoOverMax(c.type, c.code, c.fits)) << int(c.type);
        EXPECT_FALSE(MaxDirectory::CheckWontGoOverMax(c.type, c.code, c.fits + 1)) << int(c.type);
        EXPECT_FALSE(U::WillExceedUpperLimitIfReceive(c.type, c.code, c.fits)) << int(c.type);
        EXPECT_TRUE(U::WillExceedUpperLimitIfReceive(c.type, c.code, c.fits + 1)) << int(c.type);
    }
    EXPECT_EQ(display->alerts, 1);
    provided<WarehouseAlert> = nullptr;

    EXPECT_TRUE(MaxDirectory::CheckWontGoOverMax(PresentType::JEWEL_PAID, 0, 80));  // bought jewels' limit
    EXPECT_TRUE(U::WillExceedUpperLimitIfReceive(PresentType::JEWEL_PAID, 0, 80));  // the limit of all jewels
    U::AddCard(5);
    EXPECT_FALSE(MaxDirectory::CheckWontGoOverMax(PresentType::CARD, 5, 1));
    EXPECT_FALSE(U::WillExceedUpperLimitIfReceive(PresentType::CARD, 5, 1));
    for (PresentType type : {PresentType::MILE, PresentType::RECYCLE_POINT, PresentType::DRESS_UP,
                             PresentType::PRESENT_BOX, PresentType::CHARA_TALK})
        EXPECT_TRUE(MaxDirectory::CheckWontGoOverMax(type, 0, 1000000)) << int(type);
    EXPECT_TRUE(U::WillExceedUpperLimitIfReceive(PresentType(999), 0, 1));
}

TEST_F(Inventory, ThePlayerCanSpendNoMoreThanTheScreenShows) {
    U::SetCoin(100);
    U::AddItem(7, 5, false);
    EXPECT_TRUE(CountDirectory::CheckHaveEnoughCoin(100));
    EXPECT_TRUE(CountDirectory::CheckHaveEnoughItem(7, 5));  // without an item page the true counts hold
    struct Bar : ShownBalances {
        int Coins() const override { return 80; }
    };
    struct Page : ShownStock {
        int Item(int) const override { return 3; }
    };
    provided<ShownBalances> = make<Bar>();
    provided<ShownStock> = make<Page>();
    EXPECT_TRUE(CountDirectory::CheckHaveEnoughCoin(80));
    EXPECT_FALSE(CountDirectory::CheckHaveEnoughCoin(81));
    EXPECT_TRUE(CountDirectory::CheckHaveEnoughItem(7, 3));
    EXPECT_FALSE(CountDirectory::CheckHaveEnoughItem(7, 4));
    EXPECT_FALSE(CountDirectory::CheckHaveEnoughItem(1, 1));
}
