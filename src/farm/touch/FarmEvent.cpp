#include "farm/touch/FarmEvent.h"

#include <algorithm>

#include "app/SEManager.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Collider.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/LinkDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/ExpansionTile.h"
#include "farm/grid/FarmExpansion.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/MoveTile.h"
#include "farm/panels/DecoPanel.h"
#include "farm/panels/FarmButtons.h"
#include "farm/panels/UiFarmEdit.h"
#include "farm/services/SpecialItems.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmTouchableObject.h"
#include "farm/touch/PointerDataController.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/controls/UiGauge.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupOpening.h"

COMPONENT(FarmEvent, Component)
FIELDS(FarmEvent, grid, pointers, camera, move, panelParent, buttonArea, selectTileTemplate,
       longTouchGaugeTemplate, farmEditTemplate, cropPlantPanel, cropProgressPanel, treeHarvestPanel,
       treeProgressPanel, buildProgressPanel, setDecoBuildGaugesActive, onFarmDecoDeselect)
HANDLERS(FarmEvent, OnPointerDown, OnPointerUp, OnPointerClick, OnDrag, LongTouchDecoStart,
         LongTouchDecoUpdate, LongTouchDecoEnd, LongTouchDecoCancel, OnCameraScrolled, SetFarmEditMode,
         ResetFarmParam, CloseFarmMenus)

Handle<FarmEvent> FarmEvent::Instance;

static bool isTutorial() { return service<TutorialState>().IsTutorial(); }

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
    touchMode = TouchMode::NONE;
    selectDeco = nullptr;
    isPointerDownHarvest = false;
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

// ---- What lies under a finger
bool FarmEvent::IsFirstTouch(const Pointer& pointer) const { return pointers->IsFirstSingleTouch(pointer); }

Handle<DecoObject> FarmEvent::GetTouchDeco(Vec2 screen) const {
    Vec2 world = camera->ScreenToWorldPosition(screen);
    Cell cell = IsoGrid::ToCell(world);
    if (mode == FarmMode::DECO_MOVE)  // whatever else stands there
        return move->GetMoveDecos().find([&](const Handle<DecoObject>& deco) {
            return deco->IsTouchDeco(cell) || deco->IsPictureAt(world);
        });
    for (const Ref<Tile>& tile : grid->GetTileList())
        if (tile->deco && tile->deco->IsSignAt(world)) return tile->deco;
    Handle<DecoObject> deco = grid->GetDecoFromGrid(cell);
    if (deco && (deco->IsProductionDeco() || mode == FarmMode::FARM_EDIT)) return deco;
    // Who taps the apples means their tree, not the path or the bush that lies behind them.
    List<Handle<DecoObject>> seen = grid->GetDecosAt(world);
    if (!deco) return seen.size() ? seen[0] : nullptr;
    Handle<DecoObject> worker = seen.find([&](const Handle<DecoObject>& each) {
        return each->IsProductionDeco() && each->GetSortingOrder() > deco->GetSortingOrder();
    });
    return worker ? worker : deco;
}
List<Handle<DecoObject>> FarmEvent::GetDecosFromRectangleArea(Vec2 screen1, Vec2 screen2) const {
    Vec2 a = camera->ScreenToWorldPosition(screen1), b = camera->ScreenToWorldPosition(screen2);
    Vec2 low{std::min(a.x, b.x), std::min(a.y, b.y)}, high{std::max(a.x, b.x), std::max(a.y, b.y)};
    List<Handle<DecoObject>> found;
    for (const Handle<DecoObject>& deco : grid->GetDecosIn({low, high - low}))
        if (deco->GetTile() && deco->CanMove()) found.add(deco);
    return found;
}

// ---- Press
void FarmEvent::OnPointerDown(Pointer& pointer) {
    camera->SetCameraMoveEnable(true);  // until this finger turns out to do something else
    if (mode == FarmMode::SHOW_PROFILE) return;
    bool isLed = POMUInputModule::isUiOff;  // a story shows the player what to touch
    if (isLed && !allowDecoIdList.size()) return;
    if (!IsFirstTouch(pointer)) {
        if (isLed) ResetFarmParam();
        return;
    }
    touchMode = TouchMode::NONE;
    isEcho = frame.time < restsUntil;
    Vec2 world = camera->ScreenToWorldPosition(pointer.position);
    selectDeco = GetTouchDeco(pointer.position);
    touchedObject = FarmTouchableObject::At(world);
    if (isLed && selectDeco && !allowDecoIdList.has(selectDeco->decoId)) {
        selectDeco = nullptr;
        return;
    }
    if (farmEdit) farmEdit->SetAreaSelectDragStartPosition(pointer.position);
    if (mode == FarmMode::DECO_MOVE) move->Grab(world);
    if (mode != FarmMode::NONE || !selectDeco) return;
    auto crop = dynamic_cast<CropDecoObject*>(selectDeco.get());
    if (crop && crop->CanHarvest() && !isEcho) isPointerDownHarvest = Harvest(selectDeco);
    if (selectDeco && selectDeco->GetTile() && selectDeco->CanLongTouch()) touchMode = TouchMode::LONG_PRESS;
}

// ---- Tap
void FarmEvent::OnPointerClick(Pointer& pointer) {
    if (isEcho) return;
    bool isMoveTap = touchMode != TouchMode::DRAG && !selectDeco;
    switch (mode) {
        case FarmMode::NONE:
        case FarmMode::SHOW_FARM_UI:
            if (IsFirstTouch(pointer)) Tap(pointer.position);
            break;
        case FarmMode::DECO_MOVE:
            if (isMoveTap) move->CenterOn(camera->ScreenToWorldPosition(pointer.position));
            break;
        case FarmMode::FARM_EDIT: TapInEdit(pointer.position); break;
        default: break;
    }
}
void FarmEvent::Tap(Vec2 screen) {
    FarmMode before = mode;
    Handle<DecoObject> deco = selectDeco;
    Handle<FarmTouchableObject> thing = touchedObject;
    selectDeco = nullptr, touchedObject = nullptr;
    if (deco && deco == GetTouchDeco(screen)) {
        TouchDeco(deco);
    } else if (thing && mode == FarmMode::SHOW_FARM_UI) {
        thing->OnTouchPlayAnimationOnly();
        SetMode(FarmMode::NONE);
    } else if (thing) {
        if (thing->OnTouchAndCheckChangeFarmModeToUi()) SetMode(FarmMode::SHOW_FARM_UI);
    } else {
        SetMode(FarmMode::NONE);
    }
    if (mode != before && mode == FarmMode::NONE && !isTutorial()) CloseFarmMenus();
}
void FarmEvent::TapInEdit(Vec2 screen) {
    Handle<DecoObject> deco = selectDeco;
    if (!farmEdit || !deco || deco != GetTouchDeco(screen) || !deco->GetTile() || !deco->CanLongTouch())
        return;
    selectDeco = nullptr;
    if (farmEdit->GetFarmEditMode() == UiFarmEdit::FarmEditMode::MULTI_SELECT_AREA) return;
    if (farmEdit->GetFarmEditMode() == UiFarmEdit::FarmEditMode::MULTI_SELECT_TAP) {
        farmEdit->SelectUnSelectDecoObject(deco);
    } else {
        DestroyUiObject();
        move->StartDecoMove(deco);
    }
    deco->PlayTouchAnimation();
}

void FarmEvent::TouchDeco(const Handle<DecoObject>& deco) {
    DecoObject* it = &*deco;
    if (auto crop = dynamic_cast<CropDecoObject*>(it)) return TouchCropDeco(*crop);
    if (auto tree = dynamic_cast<TreeDecoObject*>(it)) return TouchTreeDeco(*tree);
    if (auto facility = dynamic_cast<ProductionDecoObject*>(it)) return TouchFacility(*facility);
    SetMode(FarmMode::NONE);
    if (auto land = dynamic_cast<ExpansionTile*>(it)) {
        DestroyUiObject();
        SEManager::Play(SE_TRACK::COMMON_OK);
        object.get<FarmExpansion>()->Expansion(land);
    } else if (it->decoId == Deco::ID_HOME) {
        TouchHome(*it);
    } else if (auto link = dynamic_cast<LinkDecoObject*>(it)) {
        link->TouchDeco();
    } else {
        it->PlayTouchAnimation();
    }
}
void FarmEvent::TouchHome(DecoObject& home) {
    if (service<SpecialItems>().OpenPopup())
        SEManager::Play(SE_TRACK::COMMON_OK);
    else
        home.PlayTouchAnimation();
}
void FarmEvent::TouchCropDeco(CropDecoObject& crop) {
    if (crop.CanHarvest()) {
        if (panels.size()) SetMode(FarmMode::NONE);
        return;
    }
    if (!crop.IsSetCrop() && !offersSeeds) return;
    SetMode(FarmMode::SHOW_FARM_UI);
    ShowPanel(crop.IsSetCrop() ? cropProgressPanel : cropPlantPanel, crop);
}
void FarmEvent::TouchTreeDeco(TreeDecoObject& tree) {
    SetMode(FarmMode::SHOW_FARM_UI);
    if (tree.CanHarvest()) {
        ClosePanel(treeProgressPanel);
        return ShowPanel(treeHarvestPanel, tree);
    }
    ShowPanel(treeProgressPanel, tree);
    // Its base form may be ripe already.
    auto variant = FunctionArrangeConditionHolder::INSTANCE->FindByDecoId(tree.decoId);
    auto items = ProductionItemHolder::INSTANCE->FindByDecoId(variant ? variant->base_deco_id : tree.decoId);
    if (items && items.size() && !UserDataManager::CanNotHarvestTreeItem(tree.Placed(), items[0]->id))
        ShowPanel(treeHarvestPanel, tree, false);
}
void FarmEvent::TouchFacility(ProductionDecoObject& facility) {
    facility.TouchDeco();
    bool closes = mode == FarmMode::SHOW_FARM_UI || facility.GetState() != ProductionDecoObject::State::Build;
    SetMode(closes ? FarmMode::NONE : FarmMode::SHOW_FARM_UI);
    if (!closes) ShowPanel(buildProgressPanel, facility);
}

// ---- Drag
void FarmEvent::OnDrag(Pointer& pointer) {
    touchedObject = nullptr;
    DestroyGauge();
    if (pointer.id > 0) return;
    touchMode = TouchMode::DRAG;
    bool pans = true;
    switch (mode) {
        case FarmMode::NONE:
        case FarmMode::CROP_HARVEST: pans = !SweepHarvest(pointer); break;
        case FarmMode::DECO_MOVE:
            if (!selectDeco || !selectDeco->CanMove()) break;
            move->DragTo(camera->ScreenToWorldPosition(pointer.position));
            camera->SetIsDecoDrag(true);
            pans = false;
            break;
        case FarmMode::FARM_EDIT:
            selectDeco = nullptr;
            if (!farmEdit || farmEdit->GetFarmEditMode() != UiFarmEdit::FarmEditMode::MULTI_SELECT_AREA)
                break;
            farmEdit->UpdateAreaSelecting(pointer.position);
            pans = false;
            break;
        case FarmMode::SHOW_FARM_UI: pans = false; break;
        default: break;
    }
    camera->SetCameraMoveEnable(pans);
}
void FarmEvent::OnCameraScrolled() {
    if (mode == FarmMode::DECO_MOVE && selectDeco && pointers->GetCurrentTouchCount())
        move->DragTo(camera->ScreenToWorldPosition(pointers->GetPointer(0).position));
}

// ---- Harvest
bool FarmEvent::Harvest(const Handle<DecoObject>& deco) {
    auto crop = dynamic_cast<CropDecoObject*>(deco.get());
    if (!crop || !crop->CanHarvest()) return false;
    if (harvest.Harvest(*crop)) return true;
    ResetFarmParam();
    return false;
}
bool FarmEvent::SweepHarvest(const Pointer& finger) {
    if (mode != FarmMode::CROP_HARVEST && !isPointerDownHarvest) {
        selectDeco = nullptr;
        return false;
    }
    SetMode(FarmMode::CROP_HARVEST);
    for (Vec2 point : finger.passed())
        if (mode == FarmMode::CROP_HARVEST) Harvest(GetTouchDeco(point));
    return true;
}

// ---- Release
void FarmEvent::OnPointerUp(Pointer& pointer) {
    if (mode == FarmMode::SHOW_PROFILE || pointer.id > 0) return;
    camera->SetIsDecoDrag(false);
    harvest.FlushQueuedQuestEvents();
    if (isPointerDownHarvest || mode == FarmMode::CROP_HARVEST) {
        if (mode == FarmMode::CROP_HARVEST) SetMode(FarmMode::NONE);
        selectDeco = nullptr;
        isPointerDownHarvest = false;
    }
    if (farmEdit) farmEdit->HideAreaSelectRangeLines();
}

// ---- Long press
bool FarmEvent::MayLongTouch(const Pointer& pointer) const {
    return touchMode == TouchMode::LONG_PRESS && pointer.id <= 0 && selectDeco && !POMUInputModule::isUiOff &&
           !isTutorial() && !PopupManager::Instance()->GetTopPopup();
}
void FarmEvent::LongTouchDecoStart(Pointer& pointer) {
    if (!MayLongTouch(pointer)) return;
    constexpr float ABOVE_FINGER = 50;
    longTouchGauge = instantiate(longTouchGaugeTemplate, panelParent);
    Vec2 finger = CameraManager::instance->PlaceOn(*panelParent, pointer.position);
    longTouchGauge->object.moveLocal(finger + Vec2{0, ABOVE_FINGER});
    longTouchGauge->SetValue(0);
}
void FarmEvent::LongTouchDecoUpdate(Pointer& pointer) {
    if (!MayLongTouch(pointer)) DestroyGauge();
    if (longTouchGauge) longTouchGauge->SetValue(pointers->GetLongTapProgress());
}
void FarmEvent::LongTouchDecoEnd(Pointer& pointer) {
    DestroyGauge();
    if (!MayLongTouch(pointer)) return;
    SEManager::Play(SE_TRACK::COMMON_OK);
    isPointerDownHarvest = false;
    move->StartDecoMove(selectDeco);
    move->Grab(camera->ScreenToWorldPosition(pointer.position));  // the same finger may go on and drag it
}
void FarmEvent::LongTouchDecoCancel(Pointer&) { DestroyGauge(); }
void FarmEvent::DestroyGauge() {
    if (longTouchGauge) destroy(longTouchGauge->object);
    longTouchGauge = nullptr;
}

// ---- Panels
Handle<DecoPanel> FarmEvent::CreatePanel(const Handle<DecoPanel>& from, bool alone) {
    OpenPanel open = panels.find([&](const OpenPanel& each) { return each.from == from && each.panel; });
    if (open.panel || !from) return open.panel;
    if (alone) DestroyUiObject();
    return panels.add({from, instantiate(from, panelParent)}).panel;
}
void FarmEvent::ShowPanel(const Handle<DecoPanel>& from, DecoObject& deco, bool alone) {
    Handle<DecoPanel> panel = CreatePanel(from, alone);
    ShowSelectTile(deco);
    if (panel) panel->SetUp(deco);
}
void FarmEvent::ClosePanel(const Handle<DecoPanel>& which) {
    for (int i = panels.size(); i-- > 0;)
        if (panels[i].from == which || panels[i].panel == which) {
            if (panels[i].panel) UiPopupOpening::Close(panels[i].panel->object);
            panels.removeAt(i);
        }
}
void FarmEvent::DestroyUiObject() {
    onFarmDecoDeselect.raise();
    for (const OpenPanel& each : panels)
        if (each.panel) UiPopupOpening::Close(each.panel->object);
    panels = {};
    if (farmEdit) destroy(farmEdit->object);
    farmEdit = nullptr;
}
void FarmEvent::ShowSelectTile(DecoObject& deco) {
    DestroySelectTile();
    selectTile = instantiate(selectTileTemplate, deco.object);
    selectTile->SetSize(deco.GetSize());
}
void FarmEvent::DestroySelectTile() {
    if (selectTile) destroy(selectTile->object);
    selectTile = nullptr;
}
void FarmEvent::CloseFarmMenus() {
    SetMode(FarmMode::NONE);
    SetMenuButtonsHide(false);
    DestroySelectTile();
    DestroyUiObject();
}
