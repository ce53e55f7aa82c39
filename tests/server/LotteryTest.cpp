#include "ServerTest.h"
#include "core/records/LotteryData.h"
#include "core/tables/DecoHolder.h"
#include "net/wire/LotteryApi.h"

class LotteryTest : public ServerTest {
protected:
    static constexpr int TICKET = 93001, SUPER_RARE = 3;

    LotteryTest() {
        Enter();
        KillServer();
        SetState("coreData", "playerJewelFree", "470");
        StartServer();
        Enter();
    }
};

TEST_F(LotteryTest, FiveStampsBringATicket) {
    LuckyBagDrawReq draw;
    draw.drawnAt = Now::Time();
    Ref<LuckyBagDrawRes> bag = Ask(Api::LuckyBagDraw, draw);
    ASSERT_EQ(bag->decoIds.size(), 5);
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(bag->decoIds.indexOf(bag->decoIds[i]), i) << "a bag has no deco twice";
    LuckyBagPurchaseReq buy;
    buy.lotteryId = bag->lotteryId;
    buy.purchasedAt = Now::Time();
    Ask(Api::LuckyBagPurchase, buy);

    SingleLotteryDrawPurchaseReq one;
    one.purchaseMethod = SingleDrawMethod::JEWEL;
    for (int i = 0; i < 4; ++i) {
        int deco = Ask(Api::SingleLotteryDrawPurchase, one)->decoId;
        EXPECT_GE(DecoHolder::INSTANCE->FindById(deco)->rarity, SUPER_RARE);
    }
    Enter();
    EXPECT_EQ(UserDataManager::GetTotalJewel(), 50);
    EXPECT_EQ(UserDataManager::GetItemCount(TICKET), 2)
        << "one from the beginning, one for the full stamp card";
    for (int deco : bag->decoIds) EXPECT_GT(UserDataManager::GetDecoCount(deco), 0);
    one.purchaseMethod = SingleDrawMethod::LOTTERY_TICKET;
    Ask(Api::SingleLotteryDrawPurchase, one);
    Enter();
    EXPECT_EQ(UserDataManager::GetItemCount(TICKET), 1);
    EXPECT_EQ(GameData::INSTANCE->lotteryData->stampCount, 0);
    EXPECT_EQ(GameData::INSTANCE->lotteryData->singleHistories.size(), 5);

    EXPECT_EQ(Try(Api::LuckyBagDraw, draw), "400 53. ") << "one bag a week";
    Pass(7 * 24 * 3600);
    draw.drawnAt = Now::Time();
    EXPECT_NE(Ask(Api::LuckyBagDraw, draw)->lotteryId, bag->lotteryId);
}

TEST_F(LotteryTest, ThreeVideosADayBringDecos) {
    for (int i = 0; i < 3; ++i) {
        Ref<VideoDecoLotteryHistory> reward = Ask(Api::VideoDecoLotteryReceive, {})->reward;
        EXPECT_GE(reward->decoCount, 1);
        EXPECT_TRUE(DecoHolder::INSTANCE->FindById(reward->decoId));
    }
    EXPECT_EQ(Try(Api::VideoDecoLotteryReceive, {}), "400 53. ");
}
