#include "farm/touch/DecoMove.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "core/EventList.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Templates.h"
#include "farm/characters/CharacterManager.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/LinkDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/MoveTile.h"
#include "farm/panels/DecoPanel.h"
#include "farm/touch/DecoMoveTool.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "farm/touch/PointerDataController.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"

COMPONENT(DecoMove, Component)
FIELDS(DecoMove, farm, moveTileTemplate, moveToolTemplate, onPlacingCancelled)

GridController& DecoMove::Grid() const { return *farm->grid; }

// ---- The beginning
void DecoMove::StartDecoMove(const Handle<DecoObject>& deco) {
    StartDecoMove(List<Handle<DecoObject>>{deco});
    Follow();  // also when it was held by its roof, and stands below the screen
}
void DecoMove::StartDecoMove(const List<Handle<DecoObject>>& which) {
    returnsToEdit = farm->CompareMode(FarmMode::FARM_EDIT);
    farm->SetMode(FarmMode::DECO_MOVE);
    farm->SetMenuButtonsHide(true);
    EndLinks();
    isGrabbed = false;
    decos = {};
    for (const Handle<DecoObject>& deco : which) {
        decos.add(deco);
        ShowAsMoving(*deco, true);
    }
    CreateMoveTool();
    RefreshPossible();
    Grid().SetGridHide(false);
    leader = decos[0];
    // A group that the player has scrolled away from is to come here.
    if (IsIn({{}, screenSize()}, *leader)) Follow();
}
// Characters shouldn't be where things are being moved.
void DecoMove::EndLinks() const {
    for (const Ref<Tile>& tile : Grid().GetTileList())
        if (auto link = dynamic_cast<LinkDecoObject*>(tile->deco.get())) link->OnDecoMoveStart();
}
Handle<DecoObject> DecoMove::TakeFromStock(int decoId, Cell at, bool flip) const {
    Handle<DecoObject> deco = Grid().ObjectCreate(decoId, at, flip);
    if (auto facility = dynamic_cast<ProductionDecoObject*>(deco.get())) facility->ShowAsNew();
    return deco;
}
void DecoMove::StartPlacing(int decoId) {
    if (IsMoving()) Abandon();
    placedBefore = nullptr;
    row = {};
    Cell middle = IsoGrid::ToCellInside(farm->camera->GetCameraPosition());
    Handle<DecoObject> deco = TakeFromStock(decoId, middle, false);
    if (!deco) return;
    bool hasRoom = MoveBesideFields(*deco) || Grid().MoveToRoomInSight(*deco) || Grid().MoveNearHome(*deco);
    if (hasRoom && !(deco->GetGrid() == middle)) farm->camera->SetCameraPosition(deco->GetGrid());
    StartDecoMove(deco);
}
// Puts a field beside the nearest others, so that the player can sow and harvest them in one stroke. False if
// there is no good place, or it isn't a field.
bool DecoMove::MoveBesideFields(DecoObject& deco) const {
    if (!dynamic_cast<CropDecoObject*>(&deco)) return false;
    Cell home = deco.GetGrid();
    List<Handle<DecoObject>> fields;
    for (const Ref<Tile>& tile : Grid().GetTileList())
        if (dynamic_cast<CropDecoObject*>(tile->deco.get())) fields.add(tile->deco);
    fields.sort([home](const Handle<DecoObject>& a, const Handle<DecoObject>& b) {
        auto distance = [home](Cell to) { return std::hypot(to.x - home.x, to.y - home.y); };
        return distance(a->GetGrid()) < distance(b->GetGrid());
    });
    for (const Handle<DecoObject>& field : fields)
        if (Grid().MoveBeside(deco, *field)) return true;
    return false;
}

void DecoMove::ShowAsMoving(DecoObject& deco, bool isMoving) const {
    deco.SetSpriteAlpha(isMoving);
    if (isMoving)
        deco.SetMoveLayer();
    else
        deco.SetSortingOrder();
    if (auto facility = dynamic_cast<ProductionDecoObject*>(&deco))
        facility->SetBuildCompleteIconHide(isMoving);
}
void DecoMove::CreateMoveTool() {
    for (const Handle<DecoObject>& deco : decos) tiles.add(CreateMoveTile(*deco));
    if (tool) return tool->ShowStock();  // the next copy: quick taps on the same button count
    tool = instantiate(moveToolTemplate, farm->panelParent);
    tool->SetUp(this);
}
Handle<MoveTile> DecoMove::CreateMoveTile(const DecoObject& deco) const {
    Handle<MoveTile> tile = instantiate(moveTileTemplate, deco.object);
    tile->SetSize(deco.GetSize());
    if (deco.LiesFlat()) tile->LieOver();
    tile->FlashingStart();
    return tile;
}
void DecoMove::RefreshPossible() {
    bool isPossible = true;
    for (int i = 0; i < decos.size(); ++i) {
        tiles[i]->SetPossible(Grid().IsFree(*decos[i]));
        isPossible = isPossible && tiles[i]->IsSetPossible();
    }
    tool->SetDecisionButtonInteractable(isPossible);
}

// ---- While it goes on
Handle<DecoObject> DecoMove::FirstMovable() const {
    return decos.find([](const Handle<DecoObject>& deco) { return deco->CanMove(); });
}
void DecoMove::Grab(const Handle<DecoObject>& deco, Vec2 world) {
    if (deco) leader = deco;
    isGrabbed = false;
    grabbedCell = IsoGrid::ToCell(world);
}
void DecoMove::DragTo(Vec2 world) {
    Handle<DecoObject> first = FirstMovable();
    if (!first) return;
    if (!isGrabbed) grabOffset = first->GetGrid() - grabbedCell;
    isGrabbed = true;
    MoveAllBy(IsoGrid::ToCell(world) + grabOffset - first->GetGrid());
}
void DecoMove::CenterOn(Vec2 world) {
    Handle<DecoObject> first = FirstMovable();
    if (!first) return;
    leader = first;
    int half = first->GetSize() / 2;
    MoveAllBy(IsoGrid::ToCell(world) - Cell{half, half} - first->GetGrid());
}
Cell DecoMove::OnLand(Cell way) const {
    // The rows come first, since each has land of its own length.
    for (const Handle<DecoObject>& deco : decos)
        if (deco->CanMove()) way.y = deco->NearestPlace(deco->GetGrid() + way).y - deco->GetGridY();
    for (const Handle<DecoObject>& deco : decos)
        if (deco->CanMove()) way.x = deco->NearestPlace(deco->GetGrid() + way).x - deco->GetGridX();
    return way;
}
// At the shore, all stop with the first one that reaches it: a group keeps its shape.
void DecoMove::MoveAllBy(Cell way) {
    Cell beyond = way - OnLand(way);
    way = OnLand(way - Cell{int(IsoGrid::SLANT * float(beyond.y)), int(IsoGrid::SLANT * float(beyond.x))});
    bool hasMoved = false;
    for (const Handle<DecoObject>& deco : decos) {
        if (!deco->CanMove() || !deco->SetWorldPositionFromGrid(deco->GetGrid() + way)) continue;
        deco->SetMoveLayer();
        hasMoved = true;
    }
    if (!hasMoved) return;
    RefreshPossible();
    Follow();
}
void DecoMove::MoveDecoFlip() {
    for (const Handle<DecoObject>& deco : decos) deco->ChangeFlip();
}

// ---- Variants
// The tile's record keeps the old variant until this one is saved. Records of production are found by the
// tile's cell, so the new deco begins there, and moves to its place afterwards.
Handle<DecoObject> DecoMove::Replace(const Handle<DecoObject>& deco, int decoId) const {
    Ref<Tile> tile = deco->GetTile();
    Handle<DecoObject> other =
        tile ? Grid().ObjectCreate(decoId, {tile->data->x, tile->data->y}, deco->IsFlip())
             : TakeFromStock(decoId, deco->GetGrid(), deco->IsFlip());
    if (!other) return deco;
    if (tile) {
        tile->deco = other;
        other->SetTile(tile);
        if (auto tree = dynamic_cast<TreeDecoObject*>(other.get())) tree->Initialize();
        other->SetWorldPositionFromGrid(deco->GetGrid());
    }
    destroyNow(deco->object);
    return other;
}
void DecoMove::SelectArrangeDeco(int decoId) {
    for (int i = 0; i < decos.size(); ++i) {
        if (decos[i]->decoId == decoId) continue;
        decos[i] = Replace(decos[i], decoId);
        ShowAsMoving(*decos[i], true);
        tiles[i] = CreateMoveTile(*decos[i]);
    }
    RefreshPossible();
}
void DecoMove::ChangeDecoArrangeImmediately(const Handle<DecoObject>& deco, int decoId) {
    farm->ClosePanel(farm->treeProgressPanel);
    Handle<DecoObject> other = Replace(deco, decoId);
    Grid().MoveDecoTileChange(other);
    TellMoved(*other, other->GetGrid());
}

// ---- Saving
void DecoMove::DecoMoveEnd() {
    List<Handle<DecoObject>> pending;
    for (const Handle<DecoObject>& deco : decos) pending.add(deco);
    bool isNew = decos.size() == 1 && !decos[0]->GetTile();
    // In a group, one may have to leave its old place before another can have it.
    for (bool goesOn = true; goesOn;) {
        goesOn = false;
        for (int i = 0; i < pending.size();) {
            if (!Grid().CanChangeMoveDecoTile(*pending[i])) {
                ++i;
                continue;
            }
            Commit(pending[i]);
            pending.removeAt(i);
            goesOn = true;
        }
    }
    for (const Handle<DecoObject>& deco : pending) PutBack(deco);

    Handle<DecoObject> last = decos.size() ? decos[0] : nullptr;
    isContinuePlacing =
        isNew && UserDataManager::GetDecoCount(UserDataManager::GetDecoStockId(last->decoId)) > 0;
    Finish();
    if (isContinuePlacing)
        ContinuePlacing(last);
    else
        farm->Rest();
}

void DecoMove::Commit(const Handle<DecoObject>& deco) {
    Ref<Tile> before = deco->GetTile();
    ShowAsMoving(*deco, false);
    Grid().MoveDecoTileChange(deco);
    deco->PlayTouchAnimation();
    if (before)
        TellMoved(*deco, {before->data->x, before->data->y});
    else
        Place(deco);
}
void DecoMove::TellMoved(const DecoObject& deco, Cell previous) const {
    if (auto network = NetworkManager::Instance()) network->MoveDeco(CreateMoveDecoReq(deco, previous));
    if (dynamic_cast<const TreeDecoObject*>(&deco))
        UserDataManager::ChangeProductionTreeItemID(deco.Placed());
}
void DecoMove::Place(const Handle<DecoObject>& deco) const {
    int stockId = UserDataManager::GetDecoStockId(deco->decoId);
    UserDataManager::UseDeco(stockId, 1);
    if (auto facility = dynamic_cast<ProductionDecoObject*>(deco.get())) facility->SetBuildTimeAndStart();
    EventList::Raise(&EventList::OnDecoPlace, stockId, 1);
    if (auto network = NetworkManager::Instance()) network->PlaceDeco(CreatePlaceDecoReq(*deco));
    CharacterManager::Instance->RefreshWalkingCharacters(deco->GetGrid());
}

MoveDecoReq DecoMove::CreateMoveDecoReq(const DecoObject& deco, Cell previous) {
    MoveDecoReq request;
    request.arrangeDecoId = deco.decoId;
    request.currentX = deco.GetGridX();
    request.currentY = deco.GetGridY();
    request.flip = deco.IsFlip();
    request.previousX = previous.x;
    request.previousY = previous.y;
    return request;
}
PlaceDecoReq DecoMove::CreatePlaceDecoReq(const DecoObject& deco) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateDeco(UserDataManager::GetDecoStockId(deco.decoId));
    PlaceDecoReq request;
    request.updatedStatus = status->ConvertToHash();
    request.decoId = deco.decoId;
    request.flip = deco.IsFlip();
    request.x = deco.GetGridX();
    request.y = deco.GetGridY();
    if (dynamic_cast<const ProductionDecoObject*>(&deco))
        request.buildStartTime = UserDataManager::GetProductionBuildStartTime(deco.Placed());
    return request;
}

// ---- Going back
void DecoMove::PutBack(Handle<DecoObject> deco) const {
    Ref<Tile> tile = deco->GetTile();
    if (!tile) return destroy(deco->object);
    if (deco->decoId != tile->data->decoId) deco = Replace(deco, tile->data->decoId);
    deco->SetWorldPositionFromGrid({tile->data->x, tile->data->y});
    deco->SetFlip(tile->data->flip);
    ShowAsMoving(*deco, false);
    if (auto tree = dynamic_cast<TreeDecoObject*>(deco.get())) tree->Initialize();
}
void DecoMove::DecoMoveCancel() {
    bool wasChosen = !isContinuePlacing && decos.size() && !decos[0]->GetTile();
    for (const Handle<DecoObject>& deco : decos) PutBack(deco);
    isContinuePlacing = false;
    Finish();
    if (wasChosen) onPlacingCancelled.raise();
}
void DecoMove::Abandon() {
    returnsToEdit = false;
    isContinuePlacing = true;  // keeps DecoMoveCancel from raising onPlacingCancelled
    DecoMoveCancel();
}
void DecoMove::MoveDecoPutaway() {
    for (const Handle<DecoObject>& deco : decos)
        if (deco->GetTile()) Grid().PutAwayDeco(deco);
    CharacterManager::Instance->RefreshWalkingCharacters();
    Finish();
}

void DecoMove::Finish() {
    for (const Handle<MoveTile>& tile : tiles)
        if (tile) destroy(tile->object);
    if (tool && !isContinuePlacing) {
        destroy(tool->object);
        tool = nullptr;
    }
    decos = {};
    tiles = {};
    Grid().SetGridHide(true);
    farm->SetMode(FarmMode::NONE);
    if (returnsToEdit)
        farm->SetFarmEditMode();
    else
        farm->SetMenuButtonsHide(false);
}

// ---- The next copy
void DecoMove::ContinuePlacing(const Handle<DecoObject>& last) {
    Handle<DecoObject> copy = TakeFromStock(last->decoId, last->GetGrid(), last->IsFlip());
    copy->SetWorldPositionFromGrid(BesideLast(*last));
    bool isGood = row == Cell{} ? Grid().IsGoodPlace(*copy) : Grid().IsGoodForRow(*copy);
    if (!isGood && !Grid().MoveBeside(*copy, *last) && !MoveBesideFields(*copy))
        Grid().MoveToRoomInSight(*copy);
    Cell way = copy->GetGrid() - last->GetGrid();
    bool turns = !(row == Cell{}) && way.x * row.x + way.y * row.y == 0;  // as at the corner of the land
    if (turns && copy->Row()->type == DecoType::Fence) copy->ChangeFlip();
    placedBefore = last;
    StartDecoMove(copy);
}

// ---- The view follows what is in hand when that has come to lie behind the panel, or beyond the screen. A
// finger that still holds it may go on and drag it, so the view waits until that has left.
void DecoMove::Follow() {
    if (!following.running()) following = start(KeepInSight());
}
bool DecoMove::IsIn(Rect screen, const DecoObject& deco) const {
    return screen.has(farm->camera->farmCamera->toScreen(deco.object.world()));
}
// The screen without the panel, and without the upper edge, where one would only see the foot of a deco.
static Rect inSight() {
    constexpr float TOOL = 280, EDGE = 50;
    Rect safe = safeArea();
    return {safe.min + Vec2{0, TOOL}, safe.size - Vec2{0, TOOL + EDGE}};
}
bool DecoMove::ComesBack() {
    bool isSeen = bool(decos.find([this](const Handle<DecoObject>& deco) { return IsIn(inSight(), *deco); }));
    return !isSeen && !farm->camera->IsMoving() && ShowLeader();
}
Routine DecoMove::KeepInSight() {
    co_await until([this] { return !farm->pointers->GetCurrentTouchCount(); });
    if (decos.size()) ShowLeader();
}
bool DecoMove::ShowLeader() const {
    const DecoObject& shown = leader ? *leader : *decos[0];
    constexpr Vec2 ROOM{120, 120};
    Rect part = inSight();
    return !IsIn(part, shown) &&
           farm->camera->ShowInside({part.min + ROOM, part.size - ROOM * 2}, shown.object.world());
}
// A row goes on in its direction, also when the player begins another one beside it. A first copy lies up to
// two cells towards the middle of the screen, where it may overlap the last deco: ContinuePlacing then looks
// for a better place.
Cell DecoMove::BesideLast(const DecoObject& last) {
    Cell at = last.GetGrid(), way = placedBefore ? at - placedBefore->GetGrid() : Cell{};
    int size = last.GetSize(), step = std::min(size, 2);
    bool isRow = std::max(std::abs(way.x), std::abs(way.y)) == size;
    if (isRow) row = std::abs(way.x) > std::abs(way.y) ? Cell{way.x, 0} : Cell{0, way.y};
    if (!(row == Cell{})) return at + row;
    way = IsoGrid::ToCellInside(farm->camera->GetCameraPosition()) - at;
    if (std::abs(way.x) > std::abs(way.y)) return at + Cell{way.x > 0 ? step : -step, 0};
    return at + Cell{0, way.y > 0 ? step : -step};
}
