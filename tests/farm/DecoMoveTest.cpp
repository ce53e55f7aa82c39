#include "FarmPlay.h"
#include "app/NotificationManager.h"
#include "app/services/PlatformNotifications.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Screen.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Button.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/FarmCameraController.h"
#include "net/wire/FarmApi.h"

static constexpr int CHAIR = 4000200, TULIP = 3000200, OTHER_TULIP = 3000201, BARN = 1030100,
                     CHERRY = 1020200, FIELD = 1010100;

class DecoMoveTest : public FarmPlay {
protected:
    void SetUp() override {
        FarmPlay::SetUp();
        UserDataManager::GetTileDataList().clear();
    }
    static std::string Saved() {  // the records, in their order
        std::string all;
        for (const Ref<TileData>& tile : UserDataManager::GetTileDataList())
            all += std::to_string(tile->decoId) + (tile->flip ? " flipped" : "") + " at " +
                   std::to_string(tile->x) + "," + std::to_string(tile->y) + "; ";
        return all;
    }
    void LongPress(Cell cell) {
        Finger(0, OnScreen(cell), true);
        Engine::run(1.6f);
        Lift(0);
    }
    static bool CanConfirm() {
        Engine::run(0.05f);
        return findSeen("DecoMoveTool/DecisionButton")->get<Button>()->interactable;
    }
    bool LooksNormal(const Handle<DecoObject>& deco) const {
        auto canvas = deco->object.get<Canvas>();
        return canvas->alpha == 1 && canvas->sortingLayer == SortingLayer::DecoLayer &&
               !deco->object.childCount();
    }
};

TEST_F(DecoMoveTest, ALongPressMovesAndConfirmingSaves) {
    Place(CHAIR, 50, 50);
    Place(TULIP, 53, 50);
    Open();
    Finger(0, OnScreen({50, 50}), true);
    Engine::run(1.3f);
    EXPECT_TRUE(existsActive("LongTouchGauge"));
    Lift(0);
    EXPECT_FALSE(existsActive("LongTouchGauge"));
    EXPECT_TRUE(farm->CompareMode(FarmMode::NONE));

    LongPress({50, 50});
    ASSERT_TRUE(farm->CompareMode(FarmMode::DECO_MOVE));
    EXPECT_FALSE(existsActive("FarmPage/Buttons"));
    Drag(OnScreen({50, 50}), OnScreen({53, 50}));
    EXPECT_FALSE(CanConfirm());  // the tulip stands there
    Tap(Cell{52, 51});
    EXPECT_TRUE(CanConfirm());
    EXPECT_EQ(Saved(), "4000200 at 50,50; 3000200 at 53,50; ");
    Click("DecoMoveTool/Flip");
    Click("DecoMoveTool/DecisionButton");
    EXPECT_EQ(Saved(), "3000200 at 53,50; 4000200 flipped at 52,51; ");
    EXPECT_TRUE(farm->CompareMode(FarmMode::NONE));
    EXPECT_TRUE(existsActive("FarmPage/Buttons"));
    Engine::run(0.1f);
    EXPECT_TRUE(LooksNormal(DecoAt({52, 51})));
}

TEST_F(DecoMoveTest, ASmallDecoFollowsAFingerRightBesideIt) {
    Place(TULIP, 50, 50);
    Open();
    for (float halfHeight : {850.f, 1600.f}) {
        Look({0, -60}, halfHeight);
        Handle<DecoObject> tulip = DecoAt({50, 50});
        move->StartDecoMove(tulip);
        Rect seen = tulip->PictureInWorld();
        Vec2 side = camera->toScreen({seen.max().x, seen.center().y});
        Vec2 way = OnScreen({53, 50}) - OnScreen({50, 50}), before = camera->object.world();
        Drag(side + Vec2{30, 0}, side + Vec2{30, 0} + way);
        EXPECT_EQ(tulip->GetGrid(), (Cell{53, 50}));
        EXPECT_EQ(camera->object.world(), before);
        Vec2 farther = side - Vec2{60, 0};  // the tulip is elsewhere by now
        Drag(farther, farther - way);
        EXPECT_EQ(tulip->GetGrid(), (Cell{53, 50}));
        EXPECT_NE(camera->object.world(), before);
        farm->ResetFarmParam();
    }
}

TEST_F(DecoMoveTest, InFarmEditATapRightBesideASmallDecoTakesItInHand) {
    Cell inside{50, 50}, beforeLockedLand{50, 40};
    Place(TULIP, inside.x, inside.y);
    Place(TULIP, beforeLockedLand.x, beforeLockedLand.y);
    Open();
    for (Cell at : {inside, beforeLockedLand}) {
        Click("BtnFarmEdit");
        Rect seen = DecoAt(at)->PictureInWorld();
        Vec2 top = camera->toScreen({seen.center().x, seen.max().y});
        Tap(top + Vec2{0, 50});
        EXPECT_FALSE(move->IsMoving());
        Tap(top + Vec2{0, 12});
        ASSERT_TRUE(move->IsMoving());
        Tap(top + Vec2{0, 12});  // a double tap doesn't move it
        EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), at);
        farm->ResetFarmParam();
    }
}

TEST_F(DecoMoveTest, InFarmEditATapBesideSeveralDecosTakesTheNearest) {
    Place(TULIP, 50, 50);
    Place(TULIP, 52, 49);  // nearer to the viewer
    Open();
    Click("BtnFarmEdit");
    Look(IsoGrid::ToWorld({50, 50}), 3000);
    Rect seen = DecoAt({50, 50})->PictureInWorld();
    Tap(camera->toScreen({seen.max().x, seen.center().y}) + Vec2{4, 0});
    ASSERT_TRUE(move->IsMoving());
    EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), (Cell{50, 50}));
}

TEST_F(DecoMoveTest, ADragOnTheGrassMovesTheView) {
    constexpr int PATH = 6000100;
    for (auto [deco, part] : {std::pair{BARN, Vec2{-1, 1}}, {PATH, Vec2{0, -8}}}) {
        UserDataManager::GetTileDataList().clear();
        Place(deco, 50, 50);
        Open();
        Handle<DecoObject> inHand = DecoAt({50, 50});
        move->StartDecoMove(inHand);
        Vec2 grass = camera->toScreen(inHand->OnPicture(part)), before = camera->object.world();
        Drag(grass, grass + Vec2{0, 100});
        EXPECT_EQ(inHand->GetGrid(), (Cell{50, 50}));
        EXPECT_NE(camera->object.world().y, before.y);
        Engine::endScene();
    }
}

TEST_F(DecoMoveTest, ADecoThatAMouseDragsOutOfTheWindowStaysInSight) {
    Place(CHAIR, 50, 50);
    Open();
    Handle<DecoObject> chair = DecoAt({50, 50});
    move->StartDecoMove(chair);
    Vec2 from = OnScreen({50, 50});
    Drag(from, from + Vec2{900, 0});
    EXPECT_LT(camera->toScreen(chair->MiddleOfPicture()).x, screenSize().x + 30);
    EXPECT_GT(camera->toScreen(chair->MiddleOfPicture()).x, screenSize().x - 100);
}

TEST_F(DecoMoveTest, CancellingBringsBackPlaceSideAndVariant) {
    Place(TULIP, 50, 50);
    Open();
    std::string before = Saved();
    LongPress({50, 50});
    Tap(Cell{54, 52});
    move->SelectArrangeDeco(OTHER_TULIP);
    move->MoveDecoFlip();
    EXPECT_EQ(move->GetMoveDecos()[0]->decoId, OTHER_TULIP);
    Click("DecoMoveTool/Cancel");
    Engine::run(0.1f);
    EXPECT_EQ(Saved(), before);
    EXPECT_EQ(DecoAt({50, 50})->decoId, TULIP);
    EXPECT_FALSE(DecoAt({50, 50})->IsFlip());
    EXPECT_TRUE(LooksNormal(DecoAt({50, 50})));
    EXPECT_EQ(grid->GetTileList().size(), 1);

    move->StartDecoMove(DecoAt({50, 50}));
    move->SelectArrangeDeco(OTHER_TULIP);
    move->DecoMoveEnd();
    EXPECT_EQ(Saved(), "3000201 at 50,50; ");
}

TEST_F(DecoMoveTest, AMovedGroupMayOverlapItsOldPlace) {
    Place(BARN, 47, 47);
    Place(BARN, 51, 47);
    Open();
    move->StartDecoMove(List<Handle<DecoObject>>{DecoAt({47, 47}), DecoAt({51, 47})});
    move->Grab(nullptr, IsoGrid::ToWorld({47, 47}));
    move->DragTo(IsoGrid::ToWorld({47, 47}));
    move->DragTo(IsoGrid::ToWorld({48, 47}));
    EXPECT_TRUE(CanConfirm());
    move->DecoMoveEnd();
    EXPECT_EQ(Saved(), "1030100 at 52,47; 1030100 at 48,47; ");
}

TEST_F(DecoMoveTest, AGroupKeepsItsShapeAtTheShore) {
    Place(CHAIR, 50, 50);
    Place(BARN, 53, 51);
    Open();
    List<Handle<DecoObject>> group{DecoAt({50, 50}), DecoAt({53, 51})};
    move->StartDecoMove(group);
    for (Cell to : {Cell{140, 50}, Cell{50, -20}, Cell{60, 60}}) {
        move->CenterOn(IsoGrid::ToWorld(to));
        EXPECT_EQ(group[1]->GetGrid() - group[0]->GetGrid(), (Cell{3, 1}));
    }
    EXPECT_EQ(group[0]->GetGrid(), (Cell{60, 60}));
}

TEST_F(DecoMoveTest, CopiesFollowEachOtherUntilTheStockIsEmpty) {
    UserDataManager::AddDeco(CHAIR, 3);
    Open();
    move->StartPlacing(CHAIR);
    ASSERT_TRUE(move->IsMoving());
    Tap(Cell{47, 52});
    Click("DecoMoveTool/DecisionButton");
    EXPECT_EQ(UserDataManager::GetDecoCount(CHAIR), 2);
    ASSERT_TRUE(move->IsMoving());
    EXPECT_EQ(shownText(*findSeen("DecoMoveTool/Stock")), "2");
    move->CenterOn(IsoGrid::ToWorld({47, 53}));
    move->DecoMoveEnd();
    EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), (Cell{47, 54}));  // the row goes on
    move->DecoMoveEnd();
    EXPECT_FALSE(move->IsMoving());
    EXPECT_EQ(Saved(), "4000200 at 47,52; 4000200 at 47,53; 4000200 at 47,54; ");
    EXPECT_EQ(UserDataManager::GetDecoCount(CHAIR), 0);
}

TEST_F(DecoMoveTest, ASecondRowRunsAlongsideTheFirst) {
    UserDataManager::AddDeco(CHAIR, 5);
    Open();
    move->StartPlacing(CHAIR);
    for (Cell to : {Cell{47, 52}, Cell{47, 53}, Cell{47, 54}, Cell{48, 52}}) {
        move->CenterOn(IsoGrid::ToWorld(to));
        move->DecoMoveEnd();
    }
    EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), (Cell{48, 53}));
}

TEST_F(DecoMoveTest, ANewDecoBeginsWhereThereIsRoom) {
    Cell middle{47, 47};
    Place(BARN, 47, 47);
    UserDataManager::AddDeco(BARN, 1);
    Open();
    farm->camera->SetCameraPosition(middle);
    move->StartPlacing(BARN);
    EXPECT_TRUE(CanConfirm());
    Cell at = move->GetMoveDecos()[0]->GetGrid();
    EXPECT_EQ(std::max(std::abs(at.x - middle.x), std::abs(at.y - middle.y)), 4);  // beside the other one
    EXPECT_GE(at.x + at.y, middle.x + middle.y);                                   // and not behind it
    EXPECT_EQ(IsoGrid::ToCellInside(farm->camera->GetCameraPosition()), at);
}

TEST_F(DecoMoveTest, FieldsLieTogether) {
    Place(FIELD, 47, 47);
    Place(BARN, 49, 47);  // in the way on one side
    UserDataManager::AddDeco(FIELD, 2);
    Open();
    farm->camera->SetCameraPosition(Cell{52, 52});
    move->StartPlacing(FIELD);
    move->DecoMoveEnd();
    move->DecoMoveEnd();
    EXPECT_EQ(Saved(), "1010100 at 47,47; 1030100 at 49,47; 1010100 at 45,47; 1010100 at 45,45; ");
}

TEST_F(DecoMoveTest, ARowOfFieldsDoesNotGoOnBehindABuilding) {
    Place(BARN, 47, 47);
    Place(FIELD, 45, 53);
    UserDataManager::AddDeco(FIELD, 6);
    Open();
    move->StartPlacing(FIELD);
    move->CenterOn(IsoGrid::ToWorld({46, 52}));
    while (move->IsMoving()) {
        EXPECT_TRUE(CanConfirm());
        const DecoObject& field = *move->GetMoveDecos()[0];
        for (Vec2 corner : {Vec2{-0.8f, 0}, Vec2{0.8f, 0}, Vec2{0, 0.8f}, Vec2{0, -0.8f}})
            EXPECT_FALSE(field.GetSortingOrder() < DecoAt({47, 47})->GetSortingOrder() &&
                         DecoAt({47, 47})->IsPictureAt(field.OnPicture(corner)))
                << field.DataToString();
        move->DecoMoveEnd();
    }
}

TEST_F(DecoMoveTest, AFenceGoesOnAlongTheFields) {
    constexpr int FENCE = 5000100;
    for (int x : {48, 50, 52}) Place(FIELD, x, 50);
    UserDataManager::AddDeco(FENCE, 5);
    Open();
    move->StartPlacing(FENCE);
    for (int x = 48; x < 53; ++x) {
        if (x < 50) move->CenterOn(IsoGrid::ToWorld({x, 52}));
        EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), (Cell{x, 52}));
        move->DecoMoveEnd();
    }
}

TEST_F(DecoMoveTest, ARowGoesOnBehindWhatStandsBeforeIt) {
    constexpr int FENCE = 5000100, PATH = 6000100, BIG_TREE = 3000600;
    struct {
        int deco, count;
        Cell from, way;
    } rows[] = {{FENCE, 9, {45, 46}, {1, 0}},  // behind the barn
                {PATH, 9, {45, 45}, {1, 0}},
                {BIG_TREE, 5, {58, 57}, {-2, 0}}};  // each behind the last one
    Place(BARN, 48, 47);
    for (const auto& row : rows) UserDataManager::AddDeco(row.deco, row.count);
    Open();
    for (const auto& row : rows) {
        move->StartPlacing(row.deco);
        Cell at = row.from;
        for (int i = 0; i < row.count; ++i, at = at + row.way) {
            const Handle<DecoObject>& deco = move->GetMoveDecos()[0];
            if (i < 2) deco->SetWorldPositionFromGrid(at);
            EXPECT_EQ(deco->GetGrid(), at);
            move->DecoMoveEnd();
        }
    }
}

TEST_F(DecoMoveTest, AFenceTurnsWithItsRow) {
    constexpr int FENCE = 5000100;
    Place(CHAIR, 50, 50);
    UserDataManager::AddDeco(FENCE, 4);
    Open();
    move->StartPlacing(FENCE);
    for (int x : {48, 49}) {
        move->CenterOn(IsoGrid::ToWorld({x, 50}));
        move->DecoMoveEnd();
    }
    move->DecoMoveEnd();
    move->DecoMoveEnd();
    EXPECT_EQ(Saved(),
              "4000200 at 50,50; 5000100 at 48,50; 5000100 at 49,50; "
              "5000100 flipped at 49,51; 5000100 flipped at 49,52; ");
}

TEST_F(DecoMoveTest, ANewDecoBeginsInSight) {
    Place(BARN, 47, 47);
    UserDataManager::AddDeco(CHAIR, 1);
    Open();
    farm->camera->SetCameraPosition(Cell{46, 46});  // right behind the barn
    move->StartPlacing(CHAIR);
    EXPECT_TRUE(CanConfirm());
    EXPECT_FALSE(DecoAt({47, 47})->IsPictureAt(move->GetMoveDecos()[0]->MiddleOfPicture()));
}

TEST_F(DecoMoveTest, WhatIsTakenInHandIsNotBehindThePanel) {
    Place(CHAIR, 50, 50);
    Open();
    Look(IsoGrid::ToWorld({50, 50}) + Vec2{0, 400}, screenSize().y / 2);
    Vec2 at = OnScreen({50, 50});
    Finger(0, at, true);
    Engine::run(2);
    ASSERT_TRUE(farm->CompareMode(FarmMode::DECO_MOVE));
    EXPECT_EQ(OnScreen({50, 50}).y, at.y) << "the finger may drag it on";
    Lift(0);
    Engine::run(0.5f);
    EXPECT_GT(OnScreen({50, 50}).y, 300);
}

TEST_F(DecoMoveTest, WhatIsDroppedBehindThePanelComesIntoSight) {
    Place(CHAIR, 50, 50);
    Place(TULIP, 51, 50);
    Open();
    for (bool isGroup : {false, true}) {
        Look(IsoGrid::ToWorld({50, 50}), screenSize().y / 2);
        List<Handle<DecoObject>> decos{DecoAt({50, 50})};
        if (isGroup) decos.add(DecoAt({51, 50}));
        move->StartDecoMove(decos);
        Drag(OnScreen({50, 50}), {360, 150});
        Engine::run(0.5f);
        EXPECT_GT(OnScreen(decos[0]->GetGrid()).y, 300);
        farm->ResetFarmParam();
    }
}

TEST_F(DecoMoveTest, TheViewStaysWithTheDecoThatTheFingerMoves) {
    Place(CHAIR, 58, 46);
    Place(TULIP, 46, 54);
    Open();
    Look(IsoGrid::ToWorld({58, 46}), screenSize().y / 2);
    move->StartDecoMove(List<Handle<DecoObject>>{DecoAt({46, 54}), DecoAt({58, 46})});
    Vec2 from = OnScreen({58, 46}), view = camera->object.world();
    Drag(from, from + Vec2{0, 60});
    Engine::run(0.5f);
    EXPECT_EQ(camera->object.world(), view);
}

TEST_F(DecoMoveTest, WhatIsOutOfSightIsShownBeforeItIsPlaced) {
    Place(CHAIR, 50, 50);
    Open();
    float half = screenSize().y / 2;
    for (Vec2 farAway : {Vec2{1000, -900}, Vec2{0, half - 150}}) {  // the second one: behind the panel
        Handle<DecoObject> chair = grid->GetTileList()[0]->deco;
        Cell from = chair->GetGrid(), to = from + Cell{2, 0};
        move->StartDecoMove(chair);
        move->CenterOn(IsoGrid::ToWorld(to));
        Engine::run(0.5f);
        Look(IsoGrid::ToWorld(to) + farAway, half);
        Click("DecoMoveTool/DecisionButton");
        EXPECT_TRUE(move->IsMoving());
        Engine::run(0.5f);
        EXPECT_GT(OnScreen(to).y, 300);
        Click("DecoMoveTool/DecisionButton");
        EXPECT_FALSE(move->IsMoving());
        EXPECT_TRUE(DecoAt(to));
    }
}

TEST_F(DecoMoveTest, ABuildingHeldByItsRoofComesIntoSight) {
    Place(BARN, 50, 50);
    Open();
    Handle<DecoObject> barn = DecoAt({50, 50});
    Look(barn->object.world() + Vec2{0, screenSize().y / 2 + 20}, screenSize().y / 2);
    Finger(0, camera->toScreen(barn->OnPicture({0, 0.5f})), true);
    Engine::run(2);
    Lift(0);
    ASSERT_TRUE(move->IsMoving());
    Engine::run(0.5f);
    EXPECT_GT(camera->toScreen(barn->object.world()).y, 300);
}

TEST_F(DecoMoveTest, AFingerOnTheSeaMeansTheNearestShore) {
    Place(CHAIR, 50, 50);
    Open();
    move->StartDecoMove(DecoAt({50, 50}));
    move->CenterOn(IsoGrid::ToWorld({89, 50}));
    EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), (Cell{79, 44}));
}

TEST_F(DecoMoveTest, ADoubleTapTakesADecoWhereItStands) {
    Place(CHAIR, 50, 50);
    Open();
    Look(IsoGrid::ToWorld({50, 50}) - Vec2{0, 600}, screenSize().y / 2);
    farm->SetFarmEditMode();
    Vec2 at = OnScreen({50, 50});
    Tap(at);
    Engine::run(0.1f);
    EXPECT_LT(OnScreen({50, 50}).y, at.y);  // it comes into sight
    Tap(at);
    EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), (Cell{50, 50}));
}

TEST_F(DecoMoveTest, ADoubleTapAtTheUpperEdgeMeansOnePlace) {
    Place(TULIP, 50, 50);
    Open();
    move->StartDecoMove(DecoAt({50, 50}));
    Vec2 edge{360, screenSize().y - 18};
    Tap(edge);
    Cell there = move->GetMoveDecos()[0]->GetGrid();
    Engine::run(0.1f);  // the view moves, since only the foot of the tulip is seen there
    Tap(edge);
    EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), there);
}

TEST_F(DecoMoveTest, ANewBuildingDoesntBeginInFrontOfFields) {
    constexpr int BAKERY = 1040400;
    for (Cell at : {Cell{47, 47}, Cell{49, 47}, Cell{47, 49}, Cell{49, 49}}) Place(FIELD, at.x, at.y);
    Place(Deco::ID_HOME, 40, 53);
    UserDataManager::GetTileDataList()[4]->flip = true;  // as on every new farm
    UserDataManager::AddDeco(BAKERY, 2);
    Open();
    farm->camera->SetCameraPosition(Cell{51, 51});
    move->StartPlacing(BAKERY);
    for (int copy = 0; copy < 2; ++copy) {
        EXPECT_TRUE(CanConfirm());
        for (const Ref<Tile>& tile : grid->GetTileList())
            EXPECT_FALSE(move->GetMoveDecos()[0]->IsPictureAt(tile->deco->MiddleOfPicture())) << copy;
        move->DecoMoveEnd();
    }
}

TEST_F(DecoMoveTest, PlacingADecoWhileTheSeaIsInSightBeginsAtHome) {
    Place(Deco::ID_HOME, 47, 47);
    UserDataManager::AddDeco(CHAIR, 1);
    Open();
    farm->camera->SetCameraPosition(Cell{120, 5});
    move->StartPlacing(CHAIR);
    EXPECT_TRUE(CanConfirm());
    EXPECT_EQ(IsoGrid::ToCellInside(farm->camera->GetCameraPosition()), move->GetMoveDecos()[0]->GetGrid());
}

TEST_F(DecoMoveTest, ABarnIsNoBuildingSiteUntilItIsPlaced) {
    UserDataManager::AddDeco(BARN, 3);
    Open();
    move->StartPlacing(BARN);
    Cell site = move->GetMoveDecos()[0]->GetGrid();
    auto isNew = [this] {
        auto building = move->GetMoveDecos()[0]->object.get<ProductionDecoObject>();
        return building->GetState() == ProductionDecoObject::State::Idle && !building->buildSprite->shown();
    };
    move->DecoMoveEnd();
    EXPECT_TRUE(isNew());
    farm->ResetFarmParam();
    farm->camera->SetCameraPosition(site);
    move->StartPlacing(BARN);
    EXPECT_TRUE(isNew());
}

TEST_F(DecoMoveTest, ACancelledFirstCopyLeadsBackToTheStock) {
    UserDataManager::AddDeco(CHAIR, 2);
    Open();
    int cancelled = 0;
    move->onPlacingCancelled.add({move, [&cancelled] { ++cancelled; }});
    move->StartPlacing(CHAIR);
    Click("DecoMoveTool/Cancel");
    EXPECT_EQ(cancelled, 1);
    EXPECT_EQ(Saved(), "");
    EXPECT_EQ(UserDataManager::GetDecoCount(CHAIR), 2);

    move->StartPlacing(CHAIR);
    move->DecoMoveEnd();
    move->DecoMoveCancel();  // cancels the second copy
    EXPECT_EQ(cancelled, 1);
    EXPECT_EQ(UserDataManager::GetDecoCount(CHAIR), 1);
}

TEST_F(DecoMoveTest, ADecoThatIsPutAwayIsInStock) {
    Place(CHAIR, 50, 50);
    Open();
    LongPress({50, 50});
    Click("DecoMoveTool/PutAway");
    Engine::run(0.1f);
    EXPECT_EQ(Saved(), "");
    EXPECT_EQ(UserDataManager::GetDecoCount(CHAIR), 1);
    EXPECT_FALSE(DecoAt({50, 50}));
    EXPECT_TRUE(farm->CompareMode(FarmMode::NONE));
}

TEST_F(DecoMoveTest, ACropThatIsPutAwayWithItsFieldDoesNotRing) {
    struct Device : PlatformNotifications {
        int count = 0;
        void Schedule(const std::string&, const NotificationData&) override { ++count; }
        void CancelAll() override { count = 0; }
    };
    Ref<Device> device = make<Device>();
    provided<PlatformNotifications> = device;
    auto notifications = newObject("notifications")->add<NotificationManager>();
    UserDataManager::SetCompleteProduceNotificationEnabled(true);
    constexpr int WHEAT = 10103;
    Place(FIELD, 50, 50);
    Open();
    Handle<DecoObject> field = DecoAt({50, 50});
    field->object.get<CropDecoObject>()->CreateCrop(WHEAT);
    notifications->SetNotification();
    EXPECT_EQ(device->count, 1);
    move->StartDecoMove(field);
    Engine::run(0.05f);
    EXPECT_FALSE(findSeen("DecoMoveTool/PutAway")) << "the player would lose the crop";
    farm->ResetFarmParam();
    grid->PutAwayDeco(field);
    notifications->SetNotification();
    EXPECT_EQ(device->count, 0);
    destroyNow(notifications->object);
    provided<PlatformNotifications> = nullptr;
}

TEST_F(DecoMoveTest, ATreeTakesItsFruitsAlong) {
    Place(CHERRY, 50, 50);
    Open();
    int records = UserDataManager::GetProductionTreeItemList().size();
    move->StartDecoMove(DecoAt({50, 50}));
    move->CenterOn(IsoGrid::ToWorld({54, 54}));
    move->SelectArrangeDeco(CHERRY + 1);
    EXPECT_EQ(UserDataManager::GetProductionTreeItemList().size(), records);  // no new record yet
    move->DecoMoveEnd();
    EXPECT_EQ(Saved(), "1020201 at 53,53; ");
    EXPECT_TRUE(UserDataManager::GetProductionTreeData(53, 53));
    EXPECT_FALSE(UserDataManager::GetProductionTreeData(50, 50));
}

TEST_F(DecoMoveTest, AFacilityIsBuiltWhereItIsPlaced) {
    constexpr int FRUIT_BAR = 1040200;
    UserDataManager::AddDeco(FRUIT_BAR, 1);
    Open();
    move->StartPlacing(FRUIT_BAR);
    move->CenterOn(IsoGrid::ToWorld({51, 51}));
    move->DecoMoveEnd();
    auto bar = DecoAt({51, 51})->object.get<ProductionDecoObject>();
    EXPECT_EQ(bar->GetState(), ProductionDecoObject::State::Build);
    EXPECT_EQ(DecoMove::CreatePlaceDecoReq(*bar).buildStartTime, bar->GetBuildStartTime());
    Engine::run(0.4f);
    Tap(Cell{51, 51});
    EXPECT_TRUE(existsActive("UiBuildProgress"));
    Tap(Cell{51, 51});
    Engine::run(0.1f);
    EXPECT_FALSE(existsActive("UiBuildProgress"));
    EXPECT_TRUE(farm->CompareMode(FarmMode::NONE));

    move->StartDecoMove(bar);
    move->CenterOn(IsoGrid::ToWorld({55, 55}));
    move->DecoMoveEnd();
    EXPECT_EQ(UserDataManager::GetProductionBuildStartTime(bar->Placed()), bar->GetBuildStartTime());
}

TEST_F(DecoMoveTest, AVariantCanBeChosenWithoutMoving) {
    Place(CHERRY, 50, 50);
    Open();
    move->ChangeDecoArrangeImmediately(DecoAt({50, 50}), CHERRY + 1);
    Engine::run(0.1f);
    EXPECT_EQ(Saved(), "1020201 at 50,50; ");
    EXPECT_EQ(DecoAt({50, 50})->decoId, CHERRY + 1);
    EXPECT_EQ(grid->GetTileList().size(), 1);
}

TEST_F(DecoMoveTest, ADecoWithoutRoomGoesBackToItsPlace) {
    Place(CHAIR, 50, 50);
    Open();
    // A record that has no deco on the screen.
    UserDataManager::GetTileDataList().add(make<TileData>(CHAIR, 53, 52, -1));
    std::string before = Saved();
    move->StartDecoMove(DecoAt({50, 50}));
    move->CenterOn(IsoGrid::ToWorld({53, 52}));
    move->DecoMoveEnd();
    Engine::run(0.1f);
    EXPECT_EQ(Saved(), before);
    EXPECT_TRUE(LooksNormal(DecoAt({50, 50})));
}

TEST_F(DecoMoveTest, AnImmovableDecoInAGroupStaysWhereItIs) {
    Place(CHAIR, 50, 50);
    Place(TULIP, 52, 50);
    Open();
    Ref<Deco> chair = DecoHolder::INSTANCE->FindById(CHAIR);
    chair->move_flag = false;
    move->StartDecoMove(List<Handle<DecoObject>>{DecoAt({50, 50}), DecoAt({52, 50})});
    move->CenterOn(IsoGrid::ToWorld({55, 55}));
    EXPECT_EQ(move->GetMoveDecos()[0]->GetGrid(), (Cell{50, 50}));
    EXPECT_EQ(move->GetMoveDecos()[1]->GetGrid(), (Cell{55, 55}));
    move->DecoMoveCancel();
    EXPECT_EQ(farm->GetDecosFromRectangleArea({0, 0}, {720, 1280}).size(), 1);
    chair->move_flag = true;
}

TEST_F(DecoMoveTest, TheServerIsToldFromWhereToWhere) {
    Place(CHAIR, 50, 50);
    Open();
    Handle<DecoObject> chair = DecoAt({50, 50});
    chair->SetWorldPositionFromGrid({52, 51});
    MoveDecoReq request = DecoMove::CreateMoveDecoReq(*chair, {50, 50});
    EXPECT_EQ(request.previousX, 50);
    EXPECT_EQ(request.currentX, 52);
    EXPECT_EQ(request.currentY, 51);
    EXPECT_EQ(request.arrangeDecoId, CHAIR);
}

TEST_F(DecoMoveTest, ResettingTheFarmEndsEverything) {
    Place(CHAIR, 50, 50);
    Open();
    farm->SetFarmEditMode();
    Tap(Cell{50, 50});
    ASSERT_TRUE(farm->CompareMode(FarmMode::DECO_MOVE));
    Tap(Cell{52, 52});
    farm->ResetFarmParam();
    Engine::run(0.1f);
    EXPECT_TRUE(farm->CompareMode(FarmMode::NONE));
    EXPECT_FALSE(existsActive("DecoMoveTool"));
    EXPECT_FALSE(existsActive("FarmEdit"));
    EXPECT_TRUE(LooksNormal(DecoAt({50, 50})));
}

TEST_F(DecoMoveTest, OpeningAProfileEndsTheMoveAndBlocksTaps) {
    Place(CHAIR, 50, 50);
    Open();
    List<bool> gauges;
    farm->setDecoBuildGaugesActive->RegisterListener({farm, [&](bool on) { gauges.add(on); }});
    move->StartDecoMove(DecoAt({50, 50}));
    farm->SetMode(FarmMode::SHOW_PROFILE);
    farm->ResetFarmParam();
    EXPECT_FALSE(move->IsMoving());
    EXPECT_TRUE(farm->CompareMode(FarmMode::SHOW_PROFILE));
    EXPECT_FALSE(gauges[gauges.size() - 1]);
    Tap(Cell{50, 50});
    Engine::run(0.05f);
    EXPECT_TRUE(farm->CompareMode(FarmMode::SHOW_PROFILE));
}

TEST_F(DecoMoveTest, AQuickTapAfterPlacingTheLastCopyIsIgnored) {
    UserDataManager::AddDeco(CHAIR, 1);
    Place(FIELD, 50, 50);
    Open();
    move->StartPlacing(CHAIR);
    Engine::run(0.05f);
    Tap(Cell{46, 46});
    move->DecoMoveEnd();
    Tap(Cell{50, 50});
    EXPECT_TRUE(farm->CompareMode(FarmMode::NONE));
    Engine::run(0.4f);
    Tap(Cell{50, 50});
    EXPECT_TRUE(farm->CompareMode(FarmMode::SHOW_FARM_UI));
}

// The finger that has picked a deco up by holding it can drag it at once, without being lifted.
TEST_F(DecoMoveTest, AHoldGoesOnIntoADrag) {
    Place(BARN, 48, 48);
    Open();
    Finger(0, OnScreen({50, 50}), true);
    Engine::run(1.6f);
    ASSERT_TRUE(farm->CompareMode(FarmMode::DECO_MOVE));
    for (int x = 50; x <= 53; ++x) Finger(0, OnScreen({x, 50}), true);
    Lift(0);
    Click("DecisionButton");
    EXPECT_EQ(Saved(), "1030100 at 51,48; ");
}
