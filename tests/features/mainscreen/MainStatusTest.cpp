#include "GameStage.h"
#include "core/CountDirectory.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/LevelHolder.h"
#include "engine/robot/Eye.h"
#include "engine/touch/TouchInput.h"
#include "features/mainscreen/LevelUpPopup.h"
#include "features/mainscreen/MainStatus.h"

// The status bar has counts of its own, which may lag behind the player's.
class MainStatusTest : public GameStage {
protected:
    static MainStatus& Bar() { return *MainStatus::Instance; }
    static std::string Shown(const std::string& part) { return shownText(*findSeen("MainStatus/" + part)); }
    static int XpOf(int level) { return LevelHolder::INSTANCE->FindById(level)->xp; }
};

TEST_F(MainStatusTest, ShownCountsRiseWithRewardsUpToTheirLimits) {
    Open(R"({"level": 5})");
    int coins = UserDataManager::GetCoin(), jewels = UserDataManager::GetTotalJewel();
    Bar().AddStatus(StatusType::Coin, 20);
    EXPECT_EQ(Shown("Coins"), std::to_string(coins + 20));
    EXPECT_EQ(CountDirectory::GetUICoinCount(), coins + 20);
    EXPECT_FALSE(CountDirectory::CheckHaveEnoughCoin(coins + 20));  // the player's true count is lower
    Bar().AddStatus(StatusType::Coin, -coins - 40);
    EXPECT_EQ(Shown("Coins"), "0");
    Bar().AddStatus(StatusType::Coin, MaxDirectory::COIN_UPPER_LIMIT() + 1);
    EXPECT_EQ(Bar().CoinNum(), MaxDirectory::COIN_UPPER_LIMIT());
    Bar().AddStatus(StatusType::Jewel, 3);
    EXPECT_EQ(Shown("Jewels"), std::to_string(jewels + 3));
    Bar().AddStatus(StatusType::Level, 2);
    EXPECT_EQ(Shown("Level"), "5");
}

TEST_F(MainStatusTest, ExperienceCompletesLevelsOneByOne) {
    Open(R"({"level": 5})");
    Bar().AddStatus(StatusType::Xp, XpOf(6) - 1);
    EXPECT_EQ(Shown("Level"), "5");
    EXPECT_NE(Shown("Xp").find("1"), std::string::npos);
    Bar().AddStatus(StatusType::Xp, 1 + XpOf(7));
    EXPECT_EQ(Shown("Level"), "7");
    EXPECT_EQ(UserDataManager::GetLevel(), 5);  // until the player has seen it
    EXPECT_TRUE(popups->GetPopup<LevelUpPopup>());
}

TEST_F(MainStatusTest, TheLastLevelShowsMaxInPlaceOfMissingExperience) {
    Open(R"({"level": 60})");
    EXPECT_NE(Shown("Xp").find("MAX"), std::string::npos);
    EXPECT_FALSE(existsActive("MainStatus/Next"));
    Bar().AddStatus(StatusType::Xp, 1000);
    EXPECT_EQ(Shown("Level"), "60");
}

TEST_F(MainStatusTest, NoTapFallsThroughToTheFarm) {
    Open(R"({"level": 5})");
    for (const char* part : {"Xp", "Coins", "Jewels", "Level"}) {
        Handle<Object> touched = touchedAt(screenPlace(*See(std::string("MainStatus/") + part)));
        ASSERT_TRUE(touched) << part;
        EXPECT_TRUE(touched->above<MainStatus>()) << part << " lets " << touched->name << " be touched";
    }
}
