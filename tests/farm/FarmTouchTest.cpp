#include "FarmPlay.h"
#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/draw/Screen.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Engine.h"
#include "engine/touch/Collider.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/ExpansionTile.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmTouchableObject.h"
#include "ui/popups/PopupManager.h"

static constexpr int FIELD = 1010100, STRAWBERRY = 10101, CHERRY = 1020200, CHAIR = 4000200;

class FarmTouchTest : public FarmPlay {
protected:
    void SetUp() override {
        FarmPlay::SetUp();
        UserDataManager::GetTileDataList().clear();
    }
    void PlaceFields(int count) {
        for (int i = 0; i < count; ++i) Place(FIELD, 48 + 2 * i, 50);
        Open();
    }
    CropDecoObject& Field(int index) const {
        return *DecoAt({48 + 2 * index, 50})->object.get<CropDecoObject>();
    }
    void Ripen(int count) {
        for (int i = 0; i < count; ++i) {
            Field(i).CreateCrop(STRAWBERRY);
            Field(i).JustShorteningCropTime();
        }
        Engine::run(0.1f);
    }
    bool IsIdle() const { return farm->CompareMode(FarmMode::NONE); }
};

TEST_F(FarmTouchTest, AFieldIsPlantedGrowsAndIsHarvestedByAPress) {
    PlaceFields(1);
    Tap(Cell{48, 50});
    Carry("Seed10101", {48, 50});
    EXPECT_EQ(Field(0).GetCropId(), STRAWBERRY);
    EXPECT_TRUE(IsIdle());
    Engine::run(0.1f);
    Tap(Cell{49, 51});
    EXPECT_TRUE(existsActive("UiCropProgress"));
    Tap(Cell{55, 45});  // empty ground
    Engine::run(0.1f);
    EXPECT_FALSE(existsActive("UiCropProgress"));
    EXPECT_FALSE(existsActive("SelectTile"));

    Field(0).JustShorteningCropTime();
    Engine::run(0.1f);
    Finger(0, OnScreen({48, 50}), true);
    EXPECT_EQ(UserDataManager::GetItemCount(STRAWBERRY), 1);
    Lift(0);
    EXPECT_TRUE(IsIdle());
    EXPECT_FALSE(existsActive("UiCropPlant"));
}

TEST_F(FarmTouchTest, OneDragPlantsManyFieldsBeginningWithTheTouchedOne) {
    PlaceFields(4);
    UserDataManager::SetLevel(2);
    UserDataManager::SetCoin(100);
    constexpr int RICE = 10102;
    int price = ProductionItemHolder::INSTANCE->FindById(RICE)->coin_cost;
    Tap(Cell{48, 50});
    Carry("Seed10102", {54, 50});  // the first drop must be on the field that was touched
    EXPECT_FALSE(Field(3).IsSetCrop());
    EXPECT_TRUE(existsActive("UiCropPlant"));
    Engine::run(0.1f);
    Vec2 packet = screenPlace(*findSeen("Seed10102")), first = OnScreen({48, 50}), last = OnScreen({55, 50});
    Finger(0, packet, true);
    for (int i = 1; i <= 10; ++i) Finger(0, packet + (first - packet) * (float(i) / 10), true);
    for (int i = 1; i <= 4; ++i) Finger(0, first + (last - first) * (float(i) / 4), true);  // quickly
    for (int i = 0; i < 4; ++i) EXPECT_EQ(Field(i).GetCropId(), RICE) << i;
    EXPECT_EQ(UserDataManager::GetCoin(), 100 - 4 * price);
    Lift(0);
    Engine::run(0.1f);
    EXPECT_FALSE(existsActive("UiCropPlant"));
    EXPECT_TRUE(IsIdle());
}

TEST_F(FarmTouchTest, InATutorialTheFieldThatWasMissedGlows) {
    struct Tutorial : TutorialState {
        bool IsTutorial() const override { return true; }
    };
    PlaceFields(2);
    Ref<TutorialState> before = std::exchange(provided<TutorialState>, make<Tutorial>());
    Tap(Cell{48, 50});
    Carry("Seed10101", {48, 50});
    Engine::run(0.1f);
    ASSERT_TRUE(existsActive("SelectTile"));
    EXPECT_EQ(findSeen("SelectTile")->parent(), Field(1).object);
    Carry("Seed10101", {50, 50});
    Engine::run(0.1f);
    EXPECT_TRUE(Field(1).IsSetCrop());
    EXPECT_FALSE(existsActive("SelectTile"));
    EXPECT_TRUE(IsIdle());
    provided<TutorialState> = before;
}

TEST_F(FarmTouchTest, ABasketChangesTheTreeToTheFormThatBearsItsFruit) {
    constexpr int CHERRY_IN_BLOOM = 1020201;
    Place(CHERRY, 50, 50);
    Open();
    UserDataManager::SetLevel(20);
    Tap(Cell{50, 50});
    Carry("Basket20202", {50, 50});
    EXPECT_EQ(DecoAt({50, 50})->decoId, CHERRY_IN_BLOOM);
    EXPECT_GT(UserDataManager::GetItemCount(20202), 0);
    EXPECT_EQ(UserDataManager::GetItemCount(20201), 0);
    EXPECT_TRUE(IsIdle());
}

TEST_F(FarmTouchTest, AStrokeHarvestsAllFieldsAndQuestsCountThemAtItsEnd) {
    PlaceFields(4);
    Ripen(4);
    int events = 0;
    EventList::instance->QuestEvent->RegisterListener({farm, [&](int, int, int) { ++events; }});
    Vec2 before = camera->object.world(), from = OnScreen({48, 50}), to = OnScreen({55, 50});
    Finger(0, from, true);
    for (int i = 1; i <= 2; ++i) Finger(0, from + (to - from) * (float(i) / 2), true);  // quickly
    EXPECT_EQ(UserDataManager::GetItemCount(STRAWBERRY), 4);
    EXPECT_EQ(events, 0);
    EXPECT_EQ(camera->object.world(), before);
    Lift(0);
    EXPECT_EQ(events, 12);  // three for each crop
    EXPECT_TRUE(IsIdle());
}

TEST_F(FarmTouchTest, AStrokeEndsAtTheEdgeOfTheWindow) {
    constexpr int COUNT = 8;
    PlaceFields(COUNT);
    Ripen(COUNT);
    Vec2 from = OnScreen({48, 50}), to = OnScreen({48 + 2 * COUNT, 50});
    ASSERT_GT(to.x, screenSize().x);
    Finger(0, from, true);
    for (int i = 1; i <= COUNT; ++i) Finger(0, from + (to - from) * (float(i) / COUNT), true);
    Lift(0);
    EXPECT_FALSE(Field(0).IsSetCrop());
    EXPECT_TRUE(Field(COUNT - 1).IsSetCrop());
}

TEST_F(FarmTouchTest, ATapOnTheFruitMeansTheTreeEvenInFrontOfAField) {
    Place(CHERRY, 50, 50);
    Place(FIELD, 48, 48);
    Open();
    Vec2 fruit = IsoGrid::CornerOf({50, 50}) + Vec2{0, 5};
    ASSERT_EQ(DecoAt(IsoGrid::ToCell(fruit))->decoId, FIELD);
    EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(fruit)), DecoAt({50, 50}));
}

TEST_F(FarmTouchTest, ATapThatSlipsOntoTheNextFieldSelectsTheFirst) {
    PlaceFields(2);
    Vec2 edge = camera->toScreen(IsoGrid::CornerOf({50, 51})), slip{8, 0};
    ASSERT_NE(farm->GetTouchDeco(edge - slip), farm->GetTouchDeco(edge + slip));
    Finger(0, edge - slip, true);
    Finger(0, edge + slip, true);
    Lift(0);
    Engine::run(0.1f);
    ASSERT_TRUE(existsActive("SelectTile"));
    EXPECT_EQ(findSeen("SelectTile")->parent(), Field(0).object);
}

// A field behind a building can be planted, so it must be possible to harvest it.
TEST_F(FarmTouchTest, AStrokeAlsoHarvestsFieldsBehindABuilding) {
    constexpr int BAKERY = 1040400;
    Place(BAKERY, 52, 52);
    PlaceFields(2);
    Ripen(2);
    Vec2 hidden = OnScreen({51, 51}) - Vec2{0, 8};  // a tap on its exact middle would mean the field
    ASSERT_EQ(farm->GetTouchDeco(hidden), DecoAt({52, 52}));
    Drag(OnScreen({48, 50}), hidden);
    EXPECT_EQ(UserDataManager::GetItemCount(STRAWBERRY), 2);
}

// A hidden field is tapped in the middle of its ground, through roofs and fruit. A tap on the middle of the
// building or tree in front of it still means that one.
TEST_F(FarmTouchTest, AHiddenFieldIsTappedInTheMiddleOfItsGround) {
    constexpr int HOME = 2000100, INN = 2000800, CASTLE = 2001210;
    struct Case {
        int deco;
        std::vector<Cell> at;
    };
    const std::vector<Case> cases{{HOME, {{50, 50}}},   {INN, {{50, 50}}},
                                  {INN, {{49, 50}}},    {CASTLE, {{50, 50}}},
                                  {CHERRY, {{50, 50}}}, {CHERRY, {{48, 50}, {50, 50}, {50, 48}}}};
    for (const Case& each : cases) {
        SCOPED_TRACE("behind " + std::to_string(each.at.size()) + " of deco " + std::to_string(each.deco));
        UserDataManager::GetTileDataList().clear();
        for (Cell cell : each.at) Place(each.deco, cell.x, cell.y);
        Place(FIELD, 48, 48);
        Open();
        Handle<DecoObject> field = DecoAt({48, 48});
        for (float halfHeight : {500.f, 850.f, 1300.f}) {
            Look({0, -60}, halfHeight);
            Vec2 place = camera->toScreen(field->object.world());
            EXPECT_EQ(farm->GetTouchDeco(place), field);
            for (Cell cell : each.at) {
                Handle<DecoObject> front = DecoAt(cell);
                EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(front->MiddleOfPicture())), front);
            }
            field->SetWorldPositionFromGrid({30, 30});
            EXPECT_NE(farm->GetTouchDeco(place), field) << "the field has moved away from behind the roof";
            field->SetWorldPositionFromGrid({48, 48});
        }
        auto crop = field->object.get<CropDecoObject>();
        int had = UserDataManager::GetItemCount(STRAWBERRY);
        Tap(camera->toScreen(field->object.world()));
        Engine::run(0.4f);
        EXPECT_TRUE(existsActive("UiCropPlant"));
        farm->ResetFarmParam();
        crop->CreateCrop(STRAWBERRY);
        crop->JustShorteningCropTime();
        Engine::run(0.5f);
        Tap(camera->toScreen(field->object.world()));
        EXPECT_EQ(UserDataManager::GetItemCount(STRAWBERRY), had + 1);
        Engine::endScene();
    }
}

TEST_F(FarmTouchTest, AFlowerInFrontOfABarnIsTappedButHidesNoField) {
    constexpr int TULIP = 3000200, BARN = 1030100;
    for (int behind : {BARN, FIELD}) {
        UserDataManager::GetTileDataList().clear();
        int size = behind == BARN ? 4 : 2;
        Place(behind, 50 - size, 50 - size);
        Place(TULIP, 50, 50);
        Open();
        Handle<DecoObject> tulip = DecoAt({50, 50}), other = DecoAt({49, 49});
        Vec2 flower = IsoGrid::CornerOf({50, 50}) + Vec2{0, 5};  // above its own cell
        ASSERT_TRUE(tulip->IsPictureAt(flower));
        EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(flower)), behind == BARN ? tulip : other);
        Engine::endScene();
    }
}

TEST_F(FarmTouchTest, ALongPressTakesTheFlowerBeforeAField) {
    constexpr int TULIP = 3000200;
    Place(FIELD, 48, 48);
    Place(TULIP, 50, 50);
    Open();
    Finger(0, camera->toScreen(IsoGrid::CornerOf({50, 50}) + Vec2{0, 5}), true);
    Engine::run(0.5f);
    farm->camera->FarmCameraScaling(-900);  // with a mouse's wheel
    Engine::run(1.1f);
    ASSERT_TRUE(move->IsMoving());
    EXPECT_EQ(move->GetMoveDecos()[0]->decoId, TULIP);
    Lift(0);
}

TEST_F(FarmTouchTest, AFullWarehousePreventsTheHarvest) {
    PlaceFields(1);
    Ripen(1);
    UserDataManager::AddItem(STRAWBERRY, UserDataManager::GetWarehouseCapacity(true), false);
    int before = UserDataManager::GetItemCount(STRAWBERRY);
    Tap(Cell{48, 50});
    EXPECT_EQ(UserDataManager::GetItemCount(STRAWBERRY), before);
    EXPECT_TRUE(Field(0).CanHarvest());
    EXPECT_TRUE(IsIdle());
}

TEST_F(FarmTouchTest, ARipeTreeOffersItsFruit) {
    Place(CHERRY, 50, 50);
    Open();
    auto tree = DecoAt({50, 50})->object.get<TreeDecoObject>();
    tree->JustShorteningStartTime();
    Engine::run(0.1f);
    Tap(Cell{50, 50});
    Carry("Basket" + std::to_string(tree->GetCreateItemId()), {50, 50});
    EXPECT_GT(UserDataManager::GetItemCount(tree->GetCreateItemId()), 0);
    EXPECT_FALSE(tree->CanHarvest());
    EXPECT_TRUE(IsIdle());
    Engine::run(0.1f);
    Tap(Cell{50, 50});
    EXPECT_TRUE(existsActive("UiTreeProgress"));
}

TEST_F(FarmTouchTest, ATapOnTheFruitSelectsTheTreeAndNotThePathBehindIt) {
    constexpr int PATH = 6000100;
    Place(CHERRY, 50, 50);
    for (int away : {1, 2, 3, 4}) Place(PATH, 50 - away, 50 - away);
    Open();
    Handle<DecoObject> tree = DecoAt({50, 50});
    Vec2 fruit = IsoGrid::CornerOf({50, 50}) + Vec2{0, 5};  // above its own cells
    ASSERT_TRUE(tree->IsPictureAt(fruit));
    Handle<DecoObject> path = DecoAt(IsoGrid::ToCell(fruit));
    ASSERT_TRUE(path && path != tree);
    EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(fruit)), tree);
}

TEST_F(FarmTouchTest, WhileDecoratingATapMeansWhatIsSeen) {
    constexpr int HOME = 2000100, TULIP = 3000200, BARN = 1030100, PATH = 6000100;
    struct Case {
        int before, behind, size;
    };
    for (auto [before, behind, size] :
         {Case{TULIP, BARN, 4}, {TULIP, FIELD, 2}, {CHERRY, PATH, 1}, {HOME, FIELD, 2}}) {
        SCOPED_TRACE(std::to_string(before) + " before " + std::to_string(behind));
        UserDataManager::GetTileDataList().clear();
        Place(behind, 50 - size, 50 - size);
        Place(before, 50, 50);
        Open();
        farm->SetFarmEditMode();
        Handle<DecoObject> seen = DecoAt({50, 50});
        Vec2 at = IsoGrid::CornerOf({50, 50}) + Vec2{0, 5};  // above its own cells
        ASSERT_TRUE(seen->IsPictureAt(at));
        for (; seen->IsPictureAt(at); at.y += 5) EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(at)), seen);
        Engine::endScene();
    }
}

TEST_F(FarmTouchTest, ABuildingAndItsSiteAreTouchedButNotTheGrassInFrontOfThem) {
    constexpr int BAKERY = 1040400;
    Place(BAKERY, 48, 48);
    Open();
    Vec2 middle = DecoAt({48, 48})->object.world();
    auto at = [&](float x, float y) { return camera->toScreen(middle + Vec2{x, y}); };
    for (bool isSite : {false, true}) {
        if (isSite) DecoAt({48, 48})->object.get<ProductionDecoObject>()->SetBuildTimeAndStart();
        EXPECT_TRUE(farm->GetTouchDeco(at(0, 95))) << "the roof, above the building's own cells";
        EXPECT_FALSE(farm->GetTouchDeco(at(0, -150)));
        EXPECT_EQ(farm->GetDecosFromRectangleArea(at(-100, 0), at(100, 95)).size(), 1);
        EXPECT_EQ(farm->GetDecosFromRectangleArea(at(-100, -250), at(100, -120)).size(), 0);
        Handle<DecoObject> bakery = DecoAt({48, 48});
        Vec2 corner = camera->toScreen(bakery->OnPicture({-1, -1}));
        Vec2 inside = camera->toScreen(bakery->OnPicture({-0.8f, -0.8f}));
        EXPECT_EQ(farm->GetDecosFromRectangleArea(corner, inside).size(), 0) << "where its picture is clear";
    }
}

TEST_F(FarmTouchTest, ASecondFingerEndsALongPressWithoutATap) {
    Place(CHAIR, 50, 50);
    Open();
    Finger(0, OnScreen({50, 50}), true);
    Engine::run(0.8f);
    EXPECT_TRUE(existsActive("LongTouchGauge"));
    Finger(1, {100, 100}, true);
    EXPECT_FALSE(existsActive("LongTouchGauge"));
    Engine::run(1.5f);
    EXPECT_TRUE(IsIdle());
    Lift(1);
    Lift(0);
    EXPECT_TRUE(IsIdle());
}

// The thumb rests, the other finger zooms.
TEST_F(FarmTouchTest, APinchTapsNothingWhicheverFingerLeavesFirst) {
    Place(CHERRY, 50, 50);
    Place(CHAIR, 54, 50);
    Open();
    auto pinch = [this](Cell thumb, int leavesFirst) {
        Vec2 aboveButtons = screenSize() * 0.75f;
        Finger(0, OnScreen(thumb), true);
        Finger(1, aboveButtons, true);
        Finger(1, aboveButtons + Vec2{30, 30}, true);
        Lift(leavesFirst);
        Lift(1 - leavesFirst);
    };
    for (int leavesFirst : {0, 1}) {
        SCOPED_TRACE(leavesFirst ? "the other finger leaves first" : "the thumb leaves first");
        pinch({50, 50}, leavesFirst);
        EXPECT_TRUE(IsIdle());

        farm->SetFarmEditMode();
        pinch({54, 50}, leavesFirst);
        EXPECT_FALSE(move->IsMoving());
        farm->ResetFarmParam();

        Handle<DecoObject> chair = DecoAt({54, 50});
        move->StartDecoMove(chair);
        Vec2 before = chair->object.world();
        pinch({45, 55}, leavesFirst);
        EXPECT_EQ(chair->object.world(), before);
        farm->ResetFarmParam();
    }
    Tap(Cell{50, 50});
    EXPECT_TRUE(farm->CompareMode(FarmMode::SHOW_FARM_UI));
}

TEST_F(FarmTouchTest, LockedLandIsTouchedOnItsOwnCells) {
    Open();
    int land = 0;
    for (int y = 0; y < IsoGrid::NUM_Y; ++y)
        for (int x = 0; x < IsoGrid::FIRST_LAND_END_X; ++x) {
            Handle<DecoObject> touched = farm->GetTouchDeco(OnScreen({x, y}));
            Handle<DecoObject> there = grid->GetExpansionTile({x, y});
            bool isTree = !there && touched && touched->object.get<ExpansionTile>()->ExpansionDeco();
            ASSERT_TRUE(isTree || touched == there) << x << ", " << y;
            land += bool(there);
        }
    EXPECT_GT(land, 1000);

    // Its apples hang over open land, and a newcomer taps them.
    Handle<ExpansionTile> nextDoor = grid->GetExpansionTile({60, 50});
    EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(nextDoor->ExpansionDeco()->MiddleOfPicture())), nextDoor);
}

TEST_F(FarmTouchTest, AFieldBehindTheTreeOfLockedLandIsTapped) {
    Place(FIELD, 58, 48);
    Open();
    EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(IsoGrid::MiddleOf({58, 48}, 2))), DecoAt({58, 48}));
}

TEST_F(FarmTouchTest, AFirIsTappedInFrontOfLockedLandButNotBehindItsTree) {
    constexpr int FIR = 3000500;
    Place(FIR, 46, 45);
    Place(FIR, 59, 49);
    Open();
    Handle<DecoObject> inFront = DecoAt({46, 45}), behind = DecoAt({59, 49});
    Handle<ExpansionTile> nextDoor = grid->GetExpansionTile({60, 50});
    Vec2 crown = inFront->MiddleOfPicture(), apples = nextDoor->ExpansionDeco()->MiddleOfPicture();
    ASSERT_TRUE(grid->GetExpansionTile(IsoGrid::ToCell(crown)));
    ASSERT_TRUE(behind->IsPictureAt(apples));
    EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(crown)), inFront);
    farm->SetFarmEditMode();
    EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(crown)), inFront);
    EXPECT_EQ(farm->GetTouchDeco(camera->toScreen(apples)), nextDoor);
}

TEST_F(FarmTouchTest, AHoldEndsWhenAPopupOpens) {
    Place(CHAIR, 50, 50);
    Open();
    Finger(0, OnScreen({50, 50}), true);
    Engine::run(0.8f);
    EXPECT_TRUE(existsActive("LongTouchGauge"));
    PopupManager::Instance()->CreateOkPopup();
    Engine::run(1.5f);
    EXPECT_FALSE(existsActive("LongTouchGauge"));
    EXPECT_TRUE(IsIdle());
    Lift(0);
}

TEST_F(FarmTouchTest, ThingsThatAreNoDecosAreFoundByTheirCollider) {
    constexpr int PATH = 6000100;
    Place(PATH, 50, 50);
    Open();
    Vec2 at = IsoGrid::ToWorld({50, 50});
    auto ship = newObject("Ship")->add<FarmTouchableObject>();
    ship->object.layer = Layer::DecoLayer;
    ship->object.size = {200, 100};
    ship->object.moveWorld(at);
    ship->object.add<Collider>();
    int taps = 0;
    ship->callback = [&taps] { return ++taps > 0; };
    EXPECT_EQ(FarmTouchableObject::At(at), ship);
    EXPECT_FALSE(FarmTouchableObject::At(at + Vec2{300, 0}));
    Handle<Object> sign = newObject("Sign");
    sign->setParent(ship->object);
    sign->layer = Layer::DecoLayer;
    sign->size = {100, 100};
    sign->moveWorld(at + Vec2{0, 100});
    sign->add<Collider>();
    EXPECT_EQ(FarmTouchableObject::At(at + Vec2{0, 100}), ship);
    Tap(Cell{50, 50});
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(farm->CompareMode(FarmMode::SHOW_FARM_UI));
    farm->SetFarmEditMode();
    Tap(Cell{50, 50});
    EXPECT_FALSE(move->IsMoving()) << "the path below isn't seen";
}

TEST_F(FarmTouchTest, ATapOnARipeCropClosesAnOpenPanelAndTheNextHarvests) {
    PlaceFields(1);
    Ripen(1);
    farm->SetMode(FarmMode::SHOW_FARM_UI);  // something is open that isn't a deco's panel
    int closed = 0;
    farm->onFarmDecoDeselect.add({farm, [&closed] { ++closed; }});
    Tap(Cell{48, 50});
    EXPECT_TRUE(IsIdle());
    EXPECT_EQ(closed, 1);
    EXPECT_TRUE(Field(0).CanHarvest());
    Tap(Cell{48, 50});
    EXPECT_FALSE(Field(0).CanHarvest());
}

TEST_F(FarmTouchTest, BesideAnOpenPanelADragLeavesTheFarmWhereItIs) {
    PlaceFields(1);
    Tap(Cell{48, 50});
    Engine::run(1);
    ASSERT_TRUE(farm->CompareMode(FarmMode::SHOW_FARM_UI));
    Vec2 before = farm->camera->GetCameraPosition();
    Drag({100, 1000}, {400, 1000});
    Engine::run(1);
    EXPECT_EQ(farm->camera->GetCameraPosition(), before);
}

TEST_F(FarmTouchTest, AFieldThatIsHarvestedAndHeldStaysWhereItIs) {
    PlaceFields(1);
    Ripen(1);
    Finger(0, OnScreen({48, 50}), true);
    Engine::run(1.6f);
    EXPECT_TRUE(farm->CompareMode(FarmMode::DECO_MOVE));
    Lift(0);
    EXPECT_EQ(farm->move->GetMoveDecos()[0]->GetGrid(), (Cell{48, 50}));
}
