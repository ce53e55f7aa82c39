#include "GameStage.h"
#include "core/UserDataManager.h"
#include "engine/robot/Eye.h"

class MainScreenTest : public GameStage {};

TEST_F(MainScreenTest, ThePlayersOwnFarmOpens) {
    Open(R"({"level": 12, "coins": 1000})");
    EXPECT_EQ(UserDataManager::GetLevel(), 12);
    EXPECT_NE(shownText(*See("MainStatus")).find("12"), std::string::npos);
    Shoot("mainscreen_farm");
}
