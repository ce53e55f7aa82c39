#include "farm/grid/GridController.h"

#include <algorithm>
#include <cstdlib>
#include <optional>

#include "core/EventList.h"
#include "core/UpdatedStatus.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Templates.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/DecoFactory.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/decos/StillDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/ExpansionTile.h"
#include "farm/grid/FarmGround.h"
#include "farm/grid/GridLines.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/LoadCheck.h"
#include "farm/grid/OwnFarmRecords.h"
#include "farm/grid/ShownFarm.h"
#include "farm/services/Facilities.h"
#include "farm/services/RewardIcons.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"

COMPONENT(GridController, Component)
FIELDS(GridController, isPlayersFarm, groundObjects, decoObjects, ground, lines, characters,
       expansionTemplate)
HANDLERS(GridController, OnLevelChange, ChangeBackground)

Handle<GridController> GridController::Instance;

void GridController::OnCreated() {
    if (isPlayersFarm) {
        Instance = this;
        provided<FarmGrowth> = make<ShownFarm>(this);
        records = make<OwnFarmRecords>();
    }
    if (records) Load(records);
}

// ---- Building the farm
void GridController::Load(const Ref<FarmRecords>& from) {
    settling.stop();
    for (const Handle<Object>& container : {groundObjects, decoObjects})
        for (const Handle<Object>& each : container->children()) destroy(each);
    tiles = {};
    lockedAreas = {};
    initialized = false;
    records = from;
    ground->Show(*records);
    lines->Show(*records);
    CreateExpansionTiles();
    settling = start(PutAwayLeftovers(CreateDecos()));
}

void GridController::CreateExpansionTiles() {
    for (const Ref<Expansion>& area : ExpansionHolder::INSTANCE->FindAll()) {
        if (area->cant_unlock || records->IsExpanded(area->id)) continue;
        Handle<ExpansionTile> tile = instantiate(expansionTemplate, groundObjects, [&](Object& made) {
            made.get<ExpansionTile>()->grid = this;
            made.get<ExpansionTile>()->area = area;
        });
        lockedAreas.add(tile);
        if (area->deco_id) tile->Carry(ObjectCreate(area->deco_id, tile->GetGrid(), false));
    }
}

// Returns what can't stay: second records for a cell, and decos that overlap others.
List<Ref<Tile>> GridController::CreateDecos() {
    LoadCheck check(lockedAreas);
    for (const Ref<TileData>& data : records->Tiles()) {
        Handle<DecoObject> deco = ObjectCreate(data->decoId, *data);
        if (deco && check.Take(*data))
            SetDecoToTile(data, deco);
        else if (deco)
            check.leftovers.add(make<Tile>(data, deco));
    }
    for (const Ref<Tile>& tile : tiles) check.Add(tile);
    return check.leftovers;
}

// Waits a frame, until the rest of the scene exists: what is put away flies to the item page.
Routine GridController::PutAwayLeftovers(List<Ref<Tile>> leftovers) {
    co_await nextFrame();
    for (const Ref<Tile>& tile : leftovers) {
        logWarning("deco " + std::to_string(tile->data->decoId) + " has no room at " +
                   std::to_string(tile->data->x) + ", " + std::to_string(tile->data->y) + " and is put away");
        Cell at{tile->data->x, tile->data->y};
        if (records->IsOwn()) PutAway(tile->data->decoId, tile->data, at, at);
        if (tile->deco) {
            Forget(tile);
            destroy(tile->deco->object);
        }
    }
    initialized = true;
    if (!records->IsOwn()) co_return;
    CropDecoObject::Notification();
    service<Facilities>().ReserveNotifications();
}

// ---- What is there
Ref<Tile> GridController::GetTile(Cell from) const {
    return tiles.find(
        [&](const Ref<Tile>& tile) { return tile->data->x == from.x && tile->data->y == from.y; });
}
Handle<DecoObject> GridController::GetDecoFromGrid(Cell at) const {
    Ref<Tile> found =
        tiles.find([&](const Ref<Tile>& tile) { return tile->deco && tile->deco->IsTouchDeco(at); });
    return found ? found->deco : nullptr;
}
Handle<ExpansionTile> GridController::GetExpansionTile(Cell at) const {
    return lockedAreas.find([&](const Handle<ExpansionTile>& area) { return area->IsTouchDeco(at); });
}
Handle<DecoObject> GridController::GetHome() const {
    Ref<Tile> found =
        tiles.find([](const Ref<Tile>& tile) { return tile->deco && tile->deco->decoId == Deco::ID_HOME; });
    return found ? found->deco : nullptr;
}

template <class Test, class IsNearer>
static List<Handle<DecoObject>> nearestFirst(const GridController& grid, Test test, IsNearer isNearer) {
    List<Handle<DecoObject>> found;
    for (const Ref<Tile>& tile : grid.GetTileList())
        if (tile->deco && test(*tile->deco)) found.add(tile->deco);
    for (const Handle<ExpansionTile>& area : grid.GetExpansionTileList())
        if (test(*area)) found.add(area);
    found.sort([&](const Handle<DecoObject>& a, const Handle<DecoObject>& b) { return isNearer(*a, *b); });
    return found;
}
List<Handle<DecoObject>> GridController::GetDecosAt(Vec2 world) const {
    return nearestFirst(
        *this, [&](const DecoObject& deco) { return deco.IsPictureAt(world); },
        [&](const DecoObject& a, const DecoObject& b) { return a.IsDrawnOver(b, world); });
}
List<Handle<DecoObject>> GridController::GetDecosIn(Rect world) const {
    return nearestFirst(
        *this, [&](const DecoObject& deco) { return deco.IsPictureIn(world); },
        [](const DecoObject& a, const DecoObject& b) { return a.GetSortingOrder() > b.GetSortingOrder(); });
}

bool GridController::IsEnterTile(Cell at) const {
    return IsoGrid::Has(at) && !IsOnWater(at) && !GetExpansionTile(at) &&
           !tiles.find([&](const Ref<Tile>& tile) {
               return tile->deco && !tile->deco->CanEnter() && tile->deco->IsTouchDeco(at);
           });
}
bool GridController::IsOnWater(Cell at) const { return ground->IsOnWater(at); }

bool GridController::IsFree(const DecoObject& deco) const {
    auto isInTheWay = [&](const DecoObject& other) {
        return &other != &deco &&
               IsoGrid::Overlap(deco.GetGrid(), deco.GetSize(), other.GetGrid(), other.GetSize());
    };
    return !tiles.find([&](const Ref<Tile>& tile) { return tile->deco && isInTheWay(*tile->deco); }) &&
           !lockedAreas.find([&](const Handle<ExpansionTile>& area) { return isInTheWay(*area); });
}
// How many of these parts of a deco's picture are hidden: its middle, and four around it at `edge`, where 1
// is the picture's own edge. Small decos, such as flowers, may stand in front of those four.
static constexpr int PARTS = 5;
int GridController::HiddenParts(const DecoObject& deco, float edge) const {
    constexpr int TREE = 2;  // a tree's size in cells
    int hidden = 0;
    for (Vec2 part : {Vec2{}, Vec2{-edge, 0}, Vec2{edge, 0}, Vec2{0, -edge}, Vec2{0, edge}}) {
        Vec2 point = deco.OnPicture(part);
        int smallest = part == Vec2{} ? 1 : TREE;
        hidden += bool(tiles.find([&](const Ref<Tile>& tile) {
            return tile->deco && tile->deco->GetSize() >= smallest && !tile->deco->LiesFlat() &&
                   tile->deco->GetSortingOrder() > deco.GetSortingOrder() && tile->deco->IsPictureAt(point);
        }));
    }
    return hidden;
}
bool GridController::IsHidden(const DecoObject& deco) const {
    // Halfway to the edge. If that is covered, what is left is smaller than a finger.
    constexpr float RIM = 0.5f;
    return HiddenParts(deco, RIM) >= PARTS - 1;
}
// Whether the deco would cover part of a field, tree or building, which the player taps all day. The drawing
// order doesn't matter, since a deco that is being moved is drawn over all of them.
bool GridController::HidesWork(const DecoObject& deco) const {
    if (deco.LiesFlat() || deco.GetSize() == 1) return false;  // fences and flowers go along the fields
    constexpr float CORNER = 0.1f;  // part of a picture that may be covered: its corners are mostly empty
    Rect seen = deco.PictureInWorld();
    auto covers = [&](const DecoObject& other) {
        if (&other == &deco) return false;
        Rect work = other.PictureInWorld();
        Vec2 covered = seen.intersection(work).size;
        return covered.x * covered.y > CORNER * work.size.x * work.size.y;
    };
    return bool(tiles.find([&](const Ref<Tile>& tile) {
        return tile->deco && tile->deco->IsProductionDeco() && covers(*tile->deco);
    }));
}
template <class Test>
static bool moveToNearest(DecoObject& deco, Test test) {
    constexpr int FARTHEST = 20;  // cells: beyond that it isn't what the player was looking at
    Cell from = deco.GetGrid();
    for (int far = 0; far <= FARTHEST; ++far)
        for (int x = -far; x <= far; ++x)
            for (int y = -far; y <= far; y += std::abs(x) == far || far == 0 ? 1 : 2 * far) {
                deco.SetWorldPositionFromGrid(from + Cell{x, y});
                if (test()) return true;
            }
    deco.SetWorldPositionFromGrid(from);
    return false;
}
int GridController::FlawsOfPlace(const DecoObject& deco) const {
    constexpr float EDGE = 0.7f;
    constexpr int WORK = 3;  // covering a field, tree or building counts like so many hidden parts
    return HiddenParts(deco, EDGE) + (HidesWork(deco) ? WORK : 0);
}
bool GridController::IsGoodForRow(const DecoObject& deco) const {
    return deco.IsProductionDeco() ? IsGoodPlace(deco) : IsFree(deco) && !HidesWork(deco);
}
bool GridController::MoveToRoomInSight(DecoObject& deco) const {
    std::optional<Cell> best;
    int fewest = 0;
    auto isGood = [&] {
        if (!IsFree(deco)) return false;
        int flaws = FlawsOfPlace(deco);
        if (!best || flaws < fewest) {
            best = deco.GetGrid();
            fewest = flaws;
        }
        return flaws == 0;
    };
    if (moveToNearest(deco, isGood)) return true;
    if (best) deco.SetWorldPositionFromGrid(*best);
    return best.has_value();
}
bool GridController::MoveNearHome(DecoObject& deco) const {
    Cell before = deco.GetGrid();
    Handle<DecoObject> home = GetHome();
    if (!home) return false;
    deco.SetWorldPositionFromGrid(home->GetGrid());
    if (MoveToRoomInSight(deco)) return true;
    deco.SetWorldPositionFromGrid(before);
    return false;
}
bool GridController::MoveBeside(DecoObject& deco, const DecoObject& other) const {
    Cell home = deco.GetGrid(), at = other.GetGrid();
    int before = -deco.GetSize(), behind = other.GetSize();
    for (Cell way : {Cell{behind, 0}, Cell{0, behind}, Cell{0, before}, Cell{before, 0}}) {
        deco.SetWorldPositionFromGrid(at + way);
        if (IsGoodPlace(deco)) return true;
    }
    deco.SetWorldPositionFromGrid(home);
    return false;
}
bool GridController::CanChangeMoveDecoTile(const DecoObject& deco) const {
    if (!deco.GetTile()) return true;  // a new one: the player could only confirm it where it is free
    return !records->Tiles().find([&](const Ref<TileData>& data) {
        if (data == deco.GetTile()->data) return false;
        Ref<Deco> row = DecoHolder::INSTANCE->FindById(data->decoId);
        return row && IsoGrid::Overlap(deco.GetGrid(), deco.GetSize(), {data->x, data->y}, row->size);
    });
}

// ---- Changes
Handle<DecoObject> GridController::ObjectCreate(int decoId, Cell at, bool flip) {
    TileData data(decoId, at.x, at.y, 0);
    data.flip = flip;
    return ObjectCreate(decoId, data);
}
Handle<DecoObject> GridController::ObjectCreate(int decoId, const TileData& data) {
    Ref<Deco> row = DecoHolder::INSTANCE->FindById(decoId);
    bool liesOnGround = row && row->layer != LayerType::None;
    Handle<DecoObject> deco = DecoFactory::Create(decoId, this, liesOnGround ? groundObjects : decoObjects);
    if (deco) deco->SetUp(data);
    return deco;
}

void GridController::SetDecoToTile(const Ref<TileData>& data, const Handle<DecoObject>& deco) {
    data->decoId = deco->decoId;
    Ref<Tile> tile = make<Tile>(data, deco);
    tiles.add(tile);
    deco->SetTile(tile);
    deco->OnPlaced();
}

void GridController::MoveDecoTileChange(const Handle<DecoObject>& deco) {
    Ref<TileData> data = make<TileData>(deco->decoId, deco->GetGridX(), deco->GetGridY());
    data->flip = deco->IsFlip();
    if (Ref<Tile> before = deco->GetTile()) {
        MoveProduction(*deco, {before->data->x, before->data->y});
        data->cropId = before->data->cropId;
        data->cropTime = before->data->cropTime;
        Forget(before);
        records->Tiles().remove(before->data);
    }
    SetDecoToTile(data, deco);
    UserDataManager::SetTile(data);
}
void GridController::MoveProduction(const DecoObject& deco, Cell before) {
    PlacedDeco now = deco.Placed();
    if (before == deco.GetGrid()) return;
    if (records->Production(ProductionType::Kitchen, before.x, before.y))
        UserDataManager::ChangeProductionKitchenPosition(now, before.x, before.y);
    if (records->Production(ProductionType::Husbandry, before.x, before.y))
        UserDataManager::ChangeProductionAnimalPosition(now, before.x, before.y);
    UserDataManager::ChangeProductionTreePosition(now, before.x, before.y);
    UserDataManager::ChangeBuildPosition(now, before.x, before.y);
}
void GridController::Forget(const Ref<Tile>& tile) { tiles.remove(tile); }

void GridController::PutAwayDeco(const Handle<DecoObject>& deco) {
    Ref<Tile> tile = deco->GetTile();
    logInfo("Deco Delete. " + deco->DataToString());
    Cell from = tile ? Cell{tile->data->x, tile->data->y} : deco->GetGrid();
    PutAway(deco->decoId, tile ? tile->data : nullptr, from, deco->GetGrid());
    if (tile) Forget(tile);
    destroy(deco->object);
}
// Removes `data` itself, not what is found at its cell: another record may have the same one.
void GridController::PutAway(int decoId, const Ref<TileData>& data, Cell from, Cell seenAt) {
    int stockId = UserDataManager::GetDecoStockId(decoId);
    // true: quests don't count this deco again. A deco with a record still counts as placed.
    UserDataManager::AddDeco(stockId, 1, true, bool(data));
    if (data) records->Tiles().remove(data);
    CropDecoObject::Notification();  // a crop may have grown there
    EventList::Raise(&EventList::OnDecoPlace, stockId, -1);

    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateDeco(stockId);
    PutAwayDecoReq request;
    request.updatedStatus = status->ConvertToHash();
    request.x = from.x;
    request.y = from.y;
    if (auto network = NetworkManager::Instance()) network->PutAwayDeco(request);
    service<RewardIcons>().FlyDeco(stockId, 1, IsoGrid::ToWorld(seenAt));
}

void GridController::RemoveExpansionTile(const ExpansionTile& tile) {
    lockedAreas.remove(const_cast<ExpansionTile*>(&tile));
    destroy(tile.object);
    InitExpansionTile();
    lines->Show(*records);
}

// ---- Look
void GridController::SetGridHide(bool hide) { lines->object.show(!hide); }
void GridController::SetAllDecoAnimationsEnabled(bool on) {
    for (const Handle<SpriteAnimation>& each : decoObjects->all<SpriteAnimation>()) each->enable(on);
}
void GridController::ChangeBackground() {
    ground->Show(*records);
    lines->Show(*records);
    for (const Handle<ExpansionTile>& area : lockedAreas) area->ShowBackground();
    for (const Ref<Tile>& tile : tiles)
        if (auto still = dynamic_cast<StillDecoObject*>(tile->deco.get()))
            still->RefreshPicture();  // the home has another picture for each background
    onBackgroundChanged.raise();
}
void GridController::InitExpansionTile() {
    for (const Handle<ExpansionTile>& area : lockedAreas) area->InitSignboard();
}
