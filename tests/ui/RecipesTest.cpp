// What CONTRIBUTING.md shows of popups, used by the robot.

#include "UiFarmNamePopup.h"
#include "UiStage.h"
#include "engine/robot/Robot.h"

using RecipesTest = UiStage;

TEST_F(RecipesTest, ThePlayerNamesTheFarm) {
    std::string farmName;
    auto popup = PopupManager::Instance()->CreatePopup<UiFarmNamePopup>(true);
    popup->onNamed = {popups, [&farmName](const std::string& name) { farmName = name; }};
    auto robot = Robot::play(SOURCE_DIR "/tests/ui/farm_name.txt");
    for (int i = 0; i < 1200 && !robot->over(); ++i) Engine::runFrame(1 / 60.f);
    EXPECT_EQ(robot->failure(), "");
    EXPECT_EQ(farmName, "Acorn Hill");
}
