/*
 * Grows flowers in a garden bed and checks that care decides which flower comes out, and that care
 * is limited. Sow, Care and Grow each send one request and put the bed from the answer into the
 * field bed, so the tests look at the server's latest state. Growth needs the clock to move, which
 * Grow does itself.
 */
#include "ServerTest.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "net/wire/GardenApi.h"

class GardenTest : public ServerTest {
protected:
    static constexpr int FREE_SEED = 94101;

    GardenTest() {
        Enter();
        // The first Enter creates the state, which is then edited while the server is stopped. The
        // jewels pay for the fertiliser of the loved flower.
        KillServer();
        SetState("coreData", "playerJewelFree", "500");
        StartServer();
        Enter();
        bed = Ask(Api::SecretGardenShow, {})->gardenData->secretGardens[0];
    }
    void Sow(Fertiliser fertilizeMethod) {
        SecretGardenPlantReq sow;
        sow.flowerGrowthID = SecretFlowerGrowthHolder::INSTANCE->FindBySeedItemId(FREE_SEED);
        sow.fertilizeMethod = fertilizeMethod;
        bed = Ask(Api::SecretGardenPlant, sow)->gardenData->secretGardens[0];
    }
    void Care(FlowerCare type) {
        SecretGardenActionReq care;
        care.actionType = type;
        bed = Ask(Api::SecretGardenAction, care)->gardenData->secretGardens[0];
    }
    void Grow() {
        // Rounds the milliseconds left down to seconds and adds one, so the growth is due: 2,500
        // become 3 seconds.
        Pass(int(bed->nextGrowthAt - Now::Time()) / 1000 + 1);
        bed = Ask(Api::SecretGardenGrowth, {})->gardenData->secretGardens[0];
    }

    Ref<SecretGarden> bed;
};

TEST_F(GardenTest, MoreCareMakesAFinerFlower) {
    List<int> decos;
    for (bool isLoved : {false, true}) {
        Sow(isLoved ? Fertiliser::Jewels : Fertiliser::None);
        Grow();
        if (isLoved)
            for (int i = 0; i < 3; ++i) Care(FlowerCare::TAKE_CARE);
        Grow();
        if (isLoved) {
            // Three acts of care are made before this and three after; the day between them renews
            // the allowance.
            Pass(24 * 3600);
            for (int i = 0; i < 3; ++i) Care(FlowerCare::TAKE_CARE);
        }
        Grow();
        ASSERT_TRUE(bed->CanBeHarvested());
        decos.add(bed->GetGrowingUpDecoId());
        Ask(Api::SecretGardenReceive, {});
        Enter();
        // As an index isLoved is 0 or 1, which fits because the loop runs false first.
        EXPECT_EQ(UserDataManager::GetDecoCount(decos[isLoved]), 1);
    }
    EXPECT_EQ(decos[0], 3007000);  // the dozing daisy, which needs no care
    EXPECT_EQ(decos[1], 3007300);  // the dreaming rose, which needs the most

    PictureBookRewardReq page;
    page.flowerID = 101;
    EXPECT_GT(Ask(Api::PictureBookReward, page)->rewardReceivedAt, 0);
    EXPECT_EQ(Try(Api::PictureBookReward, page), "400 53. ") << "once only";
}

TEST_F(GardenTest, CareIsLimitedAndAVideoHurriesTheFlower) {
    Sow(Fertiliser(0));
    for (int i = 0; i < 3; ++i) Care(FlowerCare::TALK);
    EXPECT_EQ(bed->GetActionCount(Now::Time()), 0);
    // Works although no actions are left, and makes the flower ready without any time passing.
    // Talking stays refused.
    Care(FlowerCare::WATCH_A_VIDEO);
    EXPECT_TRUE(bed->IsReadyToStepup(Now::Time()));
    SecretGardenActionReq talk;
    talk.actionType = FlowerCare::TALK;
    EXPECT_EQ(Try(Api::SecretGardenAction, talk), "400 53. ");
}
