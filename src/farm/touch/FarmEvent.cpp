#include "farm/touch/FarmEvent.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include "app/SEManager.h"
#include "core/services/TutorialState.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Collider.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/MoveTile.h"
#include "farm/panels/DecoPanel.h"
#include "farm/panels/FarmButtons.h"
#include "farm/panels/UiFarmEdit.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmTouchableObject.h"
#include "farm/touch/PointerDataController.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/controls/UiGauge.h"
#include "ui/popups/PopupManager.h"

COMPONENT(FarmEvent, Component)
FIELDS(FarmEvent, grid, pointers, camera, move, panelParent, buttonArea, selectTileTemplate,
       longTouchGaugeTemplate, farmEditTemplate, cropPlantPanel, cropProgressPanel, treeHarvestPanel,
       treeProgressPanel, buildProgressPanel, setDecoBuildGaugesActive, onFarmDecoDeselect)
HANDLERS(FarmEvent, OnPointerDown, OnPointerUp, OnPointerClick, OnDrag, LongTouchDecoStart,
         LongTouchDecoUpdate, LongTouchDecoEnd, LongTouchDecoCancel, OnCameraScrolled)

Handle<FarmEvent> FarmEvent::Instance;

// ---- What a touch means in each mode. The camera follows a drag unless `KeepStill` is called. Two fingers
// zoom, unless the first one's drag keeps the camera still; while decorating, only one that had begun does.
const FarmEvent::Meaning& FarmEvent::MeaningOfTouch() const {
    using F = FarmEvent;
    constexpr Touch nothing = nullptr;
    // clang-format off
    static const std::map<FarmMode, Meaning> meanings{
        //                        a press               a tap                a drag               a long press
        {FarmMode::NONE,         {&F::HarvestIfRipe,    &F::TapFarm,         &F::HarvestOn,       &F::TakeInHand}},
        {FarmMode::SHOW_FARM_UI, {nothing,              &F::TapFarm,         &F::KeepStill,       nothing}},
        {FarmMode::DECO_MOVE,    {&F::GrabMoved,        &F::BringMovedHere,  &F::DragMoved,       nothing}},
        {FarmMode::FARM_EDIT,    {&F::BeginRectangle,   &F::TapInEdit,       &F::DrawRectangle,   nothing}},
        {FarmMode::CROP_HARVEST, {nothing,              nothing,             &F::HarvestOn,       nothing}},
        {FarmMode::INITIALIZE,   {nothing,              nothing,             nothing,             nothing}},
        {FarmMode::SHOW_PROFILE, {nothing,              nothing,             nothing,             nothing}},
    };
    // clang-format on
    return meanings.at(mode);
}
void FarmEvent::Do(Touch what, const Pointer& finger) {
    if (what) (this->*what)(finger);
}

// ---- The finger
void FarmEvent::OnPointerDown(Pointer& pointer) {
    camera->SetCameraMoveEnable(true);      // until this finger turns out to do something else
    bool isLed = POMUInputModule::isUiOff;  // a story shows the player what to touch
    if (mode == FarmMode::SHOW_PROFILE || (isLed && !allowDecoIdList.size())) return;
    if (!pointers->IsFirstSingleTouch(pointer)) {
        if (isLed) ResetFarmParam();
        press.isPinch |= !press.isDrag || pointer.id <= 0;  // the first one may have left and come back
        return;
    }
    if (hopping) hopping->EndTouchAnimation();  // it is larger meanwhile, and covers its neighbours
    press = {.deco = GetTouchDeco(pointer.position),
             .seen = MeaningOfTouch().hold ? GetTouchDeco(pointer.position, FarmMode::FARM_EDIT) : nullptr,
             .thing = FarmTouchableObject::At(WorldAt(pointer)),
             .isEcho = frame.time < restsUntil};
    if (press.thing && mode != FarmMode::DECO_MOVE)  // it stands on paths and land
        for (Handle<DecoObject>* deco : {&press.deco, &press.seen})
            if (*deco && (*deco)->IsForGroundLayerLayerType()) *deco = nullptr;
    if (isLed && press.deco && !allowDecoIdList.has(press.deco->decoId)) {
        press.deco = nullptr;
        return;
    }
    Do(MeaningOfTouch().press, pointer);
    press.canBeLong =
        MeaningOfTouch().hold && press.deco && press.deco->GetTile() && press.deco->CanLongTouch();
}
void FarmEvent::OnPointerClick(Pointer& pointer) {
    if (!press.isEcho) Do(MeaningOfTouch().tap, pointer);
}
void FarmEvent::OnDrag(Pointer& pointer) {
    press.thing = nullptr;
    DestroyGauge();
    if (pointer.id > 0) return;
    press.isDrag = true;
    press.canBeLong = false;
    camera->SetCameraMoveEnable(true);
    Do(MeaningOfTouch().drag, pointer);
}
void FarmEvent::OnPointerUp(Pointer& pointer) {
    if (mode == FarmMode::SHOW_PROFILE || pointer.id > 0) return;
    camera->SetIsDecoDrag(false);
    harvest.FlushQueuedQuestEvents();
    if (press.hasHarvested || mode == FarmMode::CROP_HARVEST)
        press.deco = nullptr;  // so that what was harvested isn't also tapped
    press.hasHarvested = false;
    if (mode == FarmMode::CROP_HARVEST) SetMode(FarmMode::NONE);
    if (farmEdit) farmEdit->HideAreaSelectRangeLines();
}

// ---- A long press: the gauge fills while the finger rests
bool FarmEvent::IsLongPress(const Pointer& pointer) const {
    return press.canBeLong && press.deco && pointer.id <= 0 && !POMUInputModule::isUiOff &&
           !service<TutorialState>().IsTutorial() && !PopupManager::Instance()->GetTopPopup();
}
void FarmEvent::LongTouchDecoStart(Pointer& pointer) {
    if (!IsLongPress(pointer)) return;
    constexpr float ABOVE_FINGER = 50;
    longTouchGauge = instantiate(longTouchGaugeTemplate, panelParent);
    Vec2 finger = CameraManager::instance->PointOn(*panelParent, pointer.position);
    longTouchGauge->object.moveLocal(finger + Vec2{0, ABOVE_FINGER});
    longTouchGauge->SetValue(0);
}
void FarmEvent::LongTouchDecoUpdate(Pointer& pointer) {
    if (!IsLongPress(pointer)) DestroyGauge();
    if (longTouchGauge) longTouchGauge->SetValue(pointers->GetLongTapProgress());
}
void FarmEvent::LongTouchDecoEnd(Pointer& pointer) {
    DestroyGauge();
    if (IsLongPress(pointer)) Do(MeaningOfTouch().hold, pointer);
}
void FarmEvent::LongTouchDecoCancel(Pointer&) { DestroyGauge(); }
void FarmEvent::DestroyGauge() {
    if (longTouchGauge) destroy(longTouchGauge->object);
    longTouchGauge = nullptr;
}

// ---- On the farm. What is tapped opens, or a tap closes what was open; a press harvests a ripe crop, and
// the drag that follows it all further ones; a long press takes in hand what can be moved. A tap means what
// the finger was put on, also if it slips over the edge of that.
void FarmEvent::TapFarm(const Pointer&) {
    bool wasOpen = mode == FarmMode::SHOW_FARM_UI;
    Handle<DecoObject> deco = std::exchange(press.deco, nullptr);
    Handle<FarmTouchableObject> thing = std::exchange(press.thing, nullptr);
    if (deco)
        TouchDeco(deco);
    else if (thing)
        TouchThing(*thing);
    else
        SetMode(FarmMode::NONE);
    bool closes = wasOpen && mode == FarmMode::NONE;
    if (closes && !service<TutorialState>().IsTutorial()) Deselect();
}
void FarmEvent::HarvestIfRipe(const Pointer&) {
    if (!press.isEcho) press.hasHarvested = Harvest(press.deco);
}
void FarmEvent::HarvestOn(const Pointer& finger) {
    if (mode != FarmMode::CROP_HARVEST && !press.hasHarvested) {
        press.deco = nullptr;
        return;  // the camera moves
    }
    // Before a movement counts as a drag, the finger has already come some way.
    bool isFirst = mode != FarmMode::CROP_HARVEST;
    SetMode(FarmMode::CROP_HARVEST);
    KeepStill(finger);
    for (Vec2 point : isFirst ? pointsBetween(finger.pressedAt, finger.position) : finger.passed())
        for (const Handle<DecoObject>& deco : GetDecosUnder(point))
            if (mode == FarmMode::CROP_HARVEST) Harvest(deco);
}
bool FarmEvent::Harvest(const Handle<DecoObject>& deco) {
    auto crop = dynamic_cast<CropDecoObject*>(deco.get());
    if (!crop || !crop->CanHarvest()) return false;
    if (harvest.Harvest(*crop)) return true;
    ResetFarmParam();  // the warehouse is full: no further crop is tried
    return false;
}
void FarmEvent::TakeInHand(const Pointer& finger) {
    SEManager::Play(SE_TRACK::COMMON_OK);
    press.hasHarvested = false;
    if (press.seen && press.seen->GetTile() && press.seen->CanLongTouch()) press.deco = press.seen;
    move->StartDecoMove(press.deco);
    GrabMoved(finger);  // the finger may go on and drag it
}
void FarmEvent::KeepStill(const Pointer&) { camera->SetCameraMoveEnable(false); }

// Whether something of the deco is painted there: the corners of its picture are mostly clear.
static bool isPaintedIn(const DecoObject& deco, Rect world) {
    if (!deco.IsPictureIn(world)) return false;
    constexpr int STEPS = 8;
    Rect part = deco.PictureInWorld().intersection(world);
    for (int x = 0; x <= STEPS; ++x)
        for (int y = 0; y <= STEPS; ++y)
            if (deco.IsPictureAt(part.min + part.size * Vec2{float(x), float(y)} / STEPS)) return true;
    return false;
}

// ---- While decos are moved. They follow a finger that is put on them or right beside; a tap elsewhere
// brings them there.
void FarmEvent::GrabMoved(const Pointer& finger) {
    constexpr Vec2 BESIDE{36, 36};  // half a finger
    Rect area = WorldBetween(finger.position - BESIDE, finger.position + BESIDE);
    press.moved = press.deco ? press.deco : move->GetMoveDecos().find([&](const Handle<DecoObject>& deco) {
        return isPaintedIn(*deco, area);
    });
    move->Grab(press.moved, WorldAt(finger));
}
void FarmEvent::BringMovedHere(const Pointer& finger) {
    if (press.deco || press.isDrag) return;
    move->CenterOn(WorldAt(finger));
    if (camera->IsMoving()) Rest();  // the second of two quick taps would bring them to the next place
}
void FarmEvent::DragMoved(const Pointer& finger) {
    if (press.isPinch || !press.moved || !press.moved->CanMove()) return;
    move->DragTo(WorldAt(finger));
    camera->SetIsDecoDrag(true);
    KeepStill(finger);
}
void FarmEvent::OnCameraScrolled() {
    if (mode == FarmMode::DECO_MOVE && press.moved && pointers->GetCurrentTouchCount())
        move->DragTo(WorldAt(pointers->GetPointer(0)));
}

// ---- In farm edit. A tap takes a deco in hand, or selects it as one of several; so does a rectangle.
using EditMode = UiFarmEdit::FarmEditMode;

void FarmEvent::TapInEdit(const Pointer&) {
    Handle<DecoObject> deco = press.deco;
    if (!farmEdit || !deco || !deco->GetTile() || !deco->CanLongTouch()) return;
    press.deco = nullptr;
    EditMode edit = farmEdit->GetFarmEditMode();
    if (edit == EditMode::MULTI_SELECT_AREA) return;
    if (edit == EditMode::MULTI_SELECT_TAP) {
        farmEdit->SelectUnSelectDecoObject(deco);
    } else {
        DestroyUiObject();
        move->StartDecoMove(deco);
        Rest();  // the second of two quick taps would move it
    }
    deco->PlayTouchAnimation();
    hopping = deco;
}
void FarmEvent::BeginRectangle(const Pointer& finger) {
    if (farmEdit) farmEdit->SetAreaSelectDragStartPosition(finger.position);
}
void FarmEvent::DrawRectangle(const Pointer& finger) {
    press.deco = nullptr;
    if (press.isPinch || !farmEdit || farmEdit->GetFarmEditMode() != EditMode::MULTI_SELECT_AREA) return;
    farmEdit->UpdateAreaSelecting(finger.position);
    KeepStill(finger);
}

// ---- What lies under a finger
// A mouse can leave the window. What it drags stays in sight, at the edge.
Vec2 FarmEvent::WorldAt(const Pointer& finger) const {
    Vec2 at = finger.position, screen = screenSize();
    return camera->ScreenToWorldPosition({std::clamp(at.x, 0.f, screen.x), std::clamp(at.y, 0.f, screen.y)});
}
Handle<DecoObject> FarmEvent::GetTouchDeco(Vec2 screen, FarmMode in) const {
    Vec2 world = camera->ScreenToWorldPosition(screen);
    Cell cell = IsoGrid::ToCell(world);
    if (in == FarmMode::DECO_MOVE)  // only these decos count, whatever else stands there
        return move->GetMoveDecos().find([&](const Handle<DecoObject>& deco) {
            return deco->IsTouchDeco(cell) || deco->IsPictureAt(world);
        });
    for (const Ref<Tile>& tile : grid->GetTileList())
        if (tile->deco && tile->deco->IsSignAt(world)) return tile->deco;
    Handle<DecoObject> deco = grid->GetDecoFromGrid(cell);
    // A tap on a picture means that deco, whatever lies behind it: the apples belong to their tree. Outside
    // of farm edit, fields are easier to reach: a small deco, such as a fence, doesn't cover them, and is
    // found by its own cell.
    List<Handle<DecoObject>> seen = grid->GetDecosAt(world);
    bool isEdit = in == FarmMode::FARM_EDIT;
    if (isEdit && !deco && seen.size() == 1 && !seen[0]->GetTile()) seen = {};  // locked land can't be taken
    // A finger between the slats of a chair, or right beside a flower, means that if nothing else is there.
    constexpr float BESIDE = 18, STEP = 6;
    for (float away = STEP; !deco && !seen.size() && isEdit && away <= BESIDE; away += STEP)
        seen = GetDecosFromRectangleArea(screen - Vec2{away, away}, screen + Vec2{away, away});
    if (!deco) return seen.size() ? seen[0] : nullptr;
    int smallest = !isEdit && dynamic_cast<CropDecoObject*>(deco.get()) ? 2 : 1;
    Handle<DecoObject> before = seen.find([&](const Handle<DecoObject>& each) {
        // On the farm, the tree of locked land doesn't keep the player from what is theirs.
        if (!isEdit && each->IsForGroundLayerLayerType()) return false;
        return each->GetSize() >= smallest && each->IsDrawnOver(*deco, world);
    });
    return before && (isEdit || !IsKnownToBeAt(*deco, world)) ? before : deco;
}
// Whether a hidden field, tree or building takes the tap instead of what hides it. The player knows where it
// is, so it answers at the middle of its ground: nothing else of it can be tapped.
bool FarmEvent::IsKnownToBeAt(const DecoObject& hidden, Vec2 world) const {
    Vec2 away = world - IsoGrid::MiddleOf(hidden.GetGrid(), hidden.GetSize());
    float cells = std::abs(away.x) / IsoGrid::WIDTH + std::abs(away.y) / IsoGrid::HEIGHT;
    return hidden.IsProductionDeco() && cells < float(hidden.GetSize()) / 4 && grid->IsHidden(hidden);
}
// Nothing beyond the window's edge: the player wouldn't see what is sown or harvested there.
List<Handle<DecoObject>> FarmEvent::GetDecosUnder(Vec2 screen) const {
    if (!Rect{{}, screenSize()}.has(screen)) return {};
    Handle<DecoObject> seen = GetTouchDeco(screen);
    Handle<DecoObject> hidden = grid->GetDecoFromGrid(IsoGrid::ToCell(camera->ScreenToWorldPosition(screen)));
    List<Handle<DecoObject>> all;
    if (seen) all.add(seen);
    if (hidden && hidden != seen) all.add(hidden);
    return all;
}
Rect FarmEvent::WorldBetween(Vec2 screen1, Vec2 screen2) const {
    Vec2 a = camera->ScreenToWorldPosition(screen1), b = camera->ScreenToWorldPosition(screen2);
    Vec2 low{std::min(a.x, b.x), std::min(a.y, b.y)}, high{std::max(a.x, b.x), std::max(a.y, b.y)};
    return {low, high - low};
}
List<Handle<DecoObject>> FarmEvent::GetDecosFromRectangleArea(Vec2 screen1, Vec2 screen2) const {
    Rect area = WorldBetween(screen1, screen2);
    List<Handle<DecoObject>> found;
    for (const Handle<DecoObject>& deco : grid->GetDecosIn(area))
        if (deco->GetTile() && deco->CanMove() && isPaintedIn(*deco, area)) found.add(deco);
    return found;
}

// ---- Modes
void FarmEvent::OnCreated() {
    Instance = this;
    SetMode(FarmMode::INITIALIZE);
}
void FarmEvent::OnUpdate() {
    if (mode == FarmMode::INITIALIZE && grid->IsTileInitialized()) SetMode(FarmMode::NONE);
}
void FarmEvent::SetMode(FarmMode to) {
    mode = to;
    if (setDecoBuildGaugesActive)
        setDecoBuildGaugesActive->Raise(mode != FarmMode::DECO_MOVE && mode != FarmMode::SHOW_PROFILE);
}
void FarmEvent::ResetFarmParam() {
    bool staysIn = mode == FarmMode::SHOW_PROFILE || mode == FarmMode::INITIALIZE;
    FarmMode next = staysIn ? mode : FarmMode::NONE;
    if (move->IsMoving()) move->Abandon();
    SetMode(next);
    DestroyUiObject();
    DestroySelectTile();
    DestroyGauge();
    SetMenuButtonsHide(false);
    pointers->ResetData();
    press = {};
}
void FarmEvent::SetFarmEditMode() {
    DestroyUiObject();
    DestroySelectTile();
    SetMenuButtonsHide(true);
    SetMode(FarmMode::FARM_EDIT);
    farmEdit = instantiate(farmEditTemplate, panelParent);
    farmEdit->SetUp(this);
}
void FarmEvent::Rest() {
    constexpr double DOUBLE_TAP = 0.35;
    restsUntil = frame.time + DOUBLE_TAP;
}
void FarmEvent::SetTouchEnabled(bool enabled) { object.get<Collider>()->enable(enabled); }
void FarmEvent::SetMenuButtonsHide(bool hide) {
    if (buttonArea) buttonArea->SetButtonAreaHide(hide);
}
void FarmEvent::SetTutorialButtonsHide(bool hide) {
    if (buttonArea) buttonArea->SetTutorialButtonsHide(hide);
}
