// What CONTRIBUTING.md shows of popups and lists.

#include "GuestRow.h"
#include "UiFarmNamePopup.h"
#include "UiStage.h"
#include "engine/robot/Robot.h"
#include "ui/lists/ScrollGroupContentManager.h"
#include "ui/lists/UiReuseList.h"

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

TEST_F(RecipesTest, ABookOfManyGuestsScrolls) {
    List<std::string> guests;
    for (int i = 0; i < 3000; ++i) guests.add("Guest " + std::to_string(i));
    auto book = instantiate(findTemplate("GuestBook")->get<UiReuseList>());
    book->Init(guests, findTemplate("GuestRow")->get<GuestRow>());
    book->SetScrollValueY(1e6f);
    bool isLastSeen = false;
    for (auto& row : book->GetElements<GuestRow>()) isLastSeen |= row->name->text == "Guest 2999";
    EXPECT_TRUE(isLastSeen);
}

TEST_F(RecipesTest, AShelfCanBeFiltered) {
    auto shelf = instantiate(findTemplate("JamShelf")->get<ScrollGroupContentManager>());
    for (int jars = 1; jars <= 500; ++jars) {
        auto slot = instantiate(findTemplate("Slot"), shelf->content());
        slot->find("Count")->get<Text>()->text = std::to_string(jars);
        shelf->AddObject(slot);
    }
    shelf->RefreshLayoutAndScrollGroups();
    shelf->ShowOnlyObjectsThatPass(
        [](const Object& slot) { return slot.find("Count")->get<Text>()->text.ends_with('7'); });
    EXPECT_EQ(shelf->numObjectsShowing(), 50);
}
