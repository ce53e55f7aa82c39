#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/SecretGardenData.h"
#include "engine/robot/Eye.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/MainPages.h"
#include "ui/blocker/BlockLayer.h"

// The garden of a player who has land before the waterfall and knows how it works.
class SecretGardenTest : public GameStage {
protected:
    void OpenGarden(const std::string& more = "", Lang language = Lang::EN) {
        Open(R"({"level": 12, "jewels": 100, "land": [1000045], "stories": [23, 24])" + more + "}", language);
        Run(1);
        ASSERT_TRUE(MainPages::GotoFarmOpenSecretFlowerGarden());
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiSecretFieldPopup")); }));
        Run(1);
        jewels = UserDataManager::GetTotalJewel();
    }
    int jewels = 0;
    static Ref<SecretGarden> Bed(int index = 0) { return UserDataManager::FindSecretGardenFromIndex(index); }
    void Finish() {
        ASSERT_TRUE(WaitFor([] { return !BlockLayer::IsOn(); }));
        Run(0.1f);
    }
};

TEST_F(SecretGardenTest, TheWaterfallHidesIt) {
    Open(R"({"level": 12, "flowerbeds": [{"flowerGrowthID": 101}], "stories": [23, 24]})");
    FarmEvent::Instance->camera->SetCameraPosition({45, 4});
    Run(1);
    EXPECT_FALSE(findSeen("Waterfall/Balloon"));
    Tap("Waterfall");
    Run(0.5f);
    Shoot("garden_locked");
    Tap("UiOkPopup/Ok");
    UserDataManager::SetExpansionId(1000045);
    Run(1);
    Shoot("garden_waterfall");
    Tap("Waterfall");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiSecretFieldPopup")); }));
}

TEST_F(SecretGardenTest, ASeedIsCarriedToABed) {
    OpenGarden();
    Tap("SecretField");
    Run(0.5f);
    Drag("Seed94101", "SecretField/Ground");
    Run(0.5f);
    Shoot("garden_fertiliser");
    Tap("SelectFertiliserCostDialogPopup/UseJewel");
    Finish();
    EXPECT_TRUE(Bed()->isFertilized);
    EXPECT_EQ(Bed()->GetSecretFlowerId(), 101);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 10);
    Run(1);
    Shoot("garden_sown");
    Tap("SecretField");
    Run(0.5f);
    Shoot("garden_commands");
    Tap("Commands/Talk");
    Finish();
    Run(0.8f);
    Shoot("garden_talked");
    Run(2);
    Tap("SecretField");
    Tap("Commands/Care");
    Run(0.5f);
    Shoot("garden_care");
    Tap("UiYesNoPopup/Yes");
    Finish();
    Run(0.8f);
    Shoot("garden_cared");
    EXPECT_EQ(Bed()->point, 60);
}

TEST_F(SecretGardenTest, AFlowerGrowsBeforeThePlayersEyes) {
    OpenGarden(R"(, "flowerbeds": [{"flowerGrowthID": 104, "point": 100}])");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("StepUpCompleteAnimation")); }));
    for (int i = 0; i < 12; ++i) {
        Run(0.4f);
        Shoot("garden_grows_" + std::to_string(10 + i));
    }
    Tap(Vec2{360, 300});
    Run(1);
    Shoot("garden_grown");
    Tap("SecretField");
    Finish();
    for (int i = 0; i < 12; ++i) {
        Run(0.4f);
        Shoot("garden_deco_" + std::to_string(10 + i));
    }
    EXPECT_EQ(UserDataManager::GetDecoCount(3007300), 1);
    EXPECT_FALSE(Bed()->IsPlantedSomething());
}
