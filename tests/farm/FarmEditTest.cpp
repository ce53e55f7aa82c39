#include "FarmPlay.h"
#include "core/UserDataManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Line.h"
#include "engine/draw/Text.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Search.h"
#include "farm/grid/IsoGrid.h"
#include "farm/panels/UiFarmEdit.h"
#include "farm/touch/FarmCameraController.h"

static constexpr int CHAIR = 4000200;

class FarmEditTest : public FarmPlay {
protected:
    void SetUp() override {
        FarmPlay::SetUp();
        UserDataManager::GetTileDataList().clear();
        for (int i = 0; i < 30; ++i) Place(CHAIR, 46 + i % 6, 46 + i / 6 * 2);
        Open();
        Click("BtnFarmEdit");
    }
    Handle<UiFarmEdit> Panel() const { return findFirst<UiFarmEdit>(); }
    std::string Count() const { return Panel()->multiSelectCountText->text; }
};

TEST_F(FarmEditTest, ATapMovesADecoAndReturnsToEditing) {
    Tap(Cell{46, 46});
    ASSERT_TRUE(farm->CompareMode(FarmMode::DECO_MOVE));
    Engine::run(0.5f);  // otherwise it would be a double tap
    Tap(Cell{46, 47});
    Click("DecoMoveTool/DecisionButton");
    EXPECT_TRUE(farm->CompareMode(FarmMode::FARM_EDIT));
    EXPECT_TRUE(DecoAt({46, 47}));
    EXPECT_TRUE(Panel());
}

TEST_F(FarmEditTest, TapsCollectUpToTwenty) {
    Click("Modes/Tap");
    for (int i = 0; i < 21; ++i) Tap(Cell{46 + i % 6, 46 + i / 6 * 2});
    EXPECT_EQ(Count(), "20/20");
    Tap(Cell{46, 46});
    EXPECT_EQ(Count(), "19/20");
    Click("Modes/Tap");
    ASSERT_TRUE(farm->CompareMode(FarmMode::DECO_MOVE));
    EXPECT_EQ(move->GetMoveDecos().size(), 19);
    move->DecoMoveCancel();
    EXPECT_EQ(Panel()->GetSelection().size(), 0);
}

TEST_F(FarmEditTest, QuickTapsCollectNeighbours) {
    Click("Modes/Tap");
    Handle<DecoObject> front = DecoAt({47, 46}), behind = DecoAt({46, 46});
    Vec2 middle = front->MiddleOfPicture(), beside = behind->MiddleOfPicture(), step = (middle - beside) / 50;
    while (!front->IsPictureAt(beside + step)) beside += step;
    Tap(camera->toScreen(middle));
    Engine::run(0.05f);  // it hops, and is larger meanwhile
    Tap(camera->toScreen(beside));
    EXPECT_EQ(Count(), "2/20");
}

TEST_F(FarmEditTest, ACollectedDecoComesWhereThePlayerHasScrolledTo) {
    Click("Modes/Tap");
    Tap(Cell{46, 46});
    Vec2 there = IsoGrid::ToWorld({70, 70});
    Look(there, 640);
    Click("Modes/Tap");
    Engine::run(0.5f);
    EXPECT_EQ(farm->camera->GetCameraPosition(), there);
    Tap(Cell{70, 70});
    EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), (Cell{70, 70}));
}

TEST_F(FarmEditTest, ARectangleSelectsTheDecosInItAndCanShrinkAgain) {
    Click("Modes/Area");
    Vec2 from{4, 1276}, small = OnScreen({46, 46});
    Finger(0, from, true);
    for (int i = 1; i < 10; ++i) Finger(0, from + (Vec2{716, 300} - from) * (float(i) / 9), true);
    EXPECT_EQ(Count(), "20/20");
    EXPECT_TRUE(Panel()->areaLine->object.active());
    Finger(0, small, true);
    int few = Panel()->GetSelection().size();
    EXPECT_GT(few, 0);
    EXPECT_LT(few, 10);
    Lift(0);
    EXPECT_FALSE(Panel()->areaLine->object.active());

    Click("FarmEdit/Back");
    Engine::run(0.1f);
    EXPECT_TRUE(farm->CompareMode(FarmMode::NONE));
    for (const Ref<Tile>& tile : grid->GetTileList()) EXPECT_EQ(tile->deco->object.childCount(), 0);
}

TEST_F(FarmEditTest, TwoFingersZoomAndLeaveWhatIsSelectedOrInHand) {
    auto pinch = [this] {
        float before = camera->halfHeight;
        Vec2 first = OnScreen({48, 48}), second{360, 1200}, way = (second - first) * 0.3f;
        for (int i = 0; i <= 10; ++i) {
            Finger(0, first + way * (float(i) / 10), true);
            Finger(1, second - way * (float(i) / 10), true);
        }
        Lift(1);
        Lift(0);
        EXPECT_GT(camera->halfHeight, before * 1.1f);
    };
    Click("Modes/Area");
    Drag({4, 1276}, {716, 300});
    ASSERT_EQ(Count(), "20/20");
    pinch();
    EXPECT_EQ(Count(), "20/20");
    Click("Modes/Area");
    const Handle<DecoObject>& moved = move->GetMoveDecos()[0];
    Cell before = moved->GetGrid();
    pinch();
    EXPECT_EQ(moved->GetGrid(), before);

    Finger(0, OnScreen(before), true);
    Finger(0, OnScreen(before + Cell{2, 0}), true);
    Finger(1, {360, 1200}, true);
    Lift(0);  // and it comes back while the second one rests
    before = moved->GetGrid();
    pinch();
    EXPECT_EQ(moved->GetGrid(), before);
}

TEST_F(FarmEditTest, AModeWithoutASelectionIsLeftByItsButton) {
    Click("Modes/Tap");
    EXPECT_EQ(Panel()->GetFarmEditMode(), UiFarmEdit::FarmEditMode::MULTI_SELECT_TAP);
    Click("Modes/Tap");
    EXPECT_EQ(Panel()->GetFarmEditMode(), UiFarmEdit::FarmEditMode::SINGLE_SELECT);
    EXPECT_FALSE(Panel()->multiSelectCountText->object.active());
}
