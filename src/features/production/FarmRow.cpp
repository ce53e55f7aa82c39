#include "features/production/FarmRow.h"

#include <algorithm>
#include <cstdlib>

#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/panels/FarmButtons.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/items/UiItemIcon.h"
#include "features/production/FarmRowItem.h"
#include "ui/controls/DragIcon.h"

COMPONENT(FarmRow, DecoPanel)
FIELDS(FarmRow, body, view, friendFigure, hint, dragIcon, smallestWidth, margin)
HANDLERS(FarmRow, OnPointerDown, OnDrag, OnPointerUp)

void FarmRow::OnCreated() {
    friendHeight = friendFigure->position.y;
    hintPlace = hint->position;
}

void FarmRow::OnEnabled() { MakeRoom(1); }
void FarmRow::OnDisabled() {
    MakeRoom(-1);
    if (lifted) destroy(lifted->object);  // the row was closed during a drag
}
// Hides the buttons in the lower corners, which would show behind the row. Open rows are counted, since
// one may open before another has closed.
void FarmRow::MakeRoom(int rows) {
    static int open = 0;
    open += rows;
    auto farm = FarmEvent::Instance;
    if (farm && farm->buttonArea) farm->buttonArea->SetLowerButtonsHide(open > 0);
}

void FarmRow::SetUp(const Handle<DecoObject>& deco) {
    if (deco != touched) deco->PlayTouchAnimation();
    touched = deco;
    isUsed = false;
    ShowDecoAbove();
}

// Moves the camera so that neither the row, nor the character and the hint above it, cover the touched deco
// or nearby ones of its kind.
void FarmRow::ShowDecoAbove() const {
    constexpr float CHARACTER = 110, STATUS_BAR = 110;  // heights
    const CameraManager& cameras = *CameraManager::instance;
    auto topOf = [&cameras](const Object& each) {
        return cameras.menuCamera->toScreen(each.toWorld(each.rect().max())).y;
    };
    float unit = screenSize().y / cameras.menuCamera->view().size.y;
    float farmUnit = screenSize().y / cameras.farmCamera->view().size.y;
    float half = float(touched->GetSize() * IsoGrid::HEIGHT) / 2 * farmUnit;
    float row = topOf(object) + CHARACTER * unit;
    if (hint->active()) row = std::max(row, topOf(*hint));
    Vec2 low{half * 2, row + half}, high = screenSize() - Vec2{half * 2, STATUS_BAR * unit + half};
    low.y = std::min(low.y + NeighboursBelow() * farmUnit, high.y);
    FarmEvent::Instance->camera->ShowInside({low, high - low}, touched->object.world());
}
float FarmRow::NeighboursBelow() const {
    constexpr int NEAR = 8;  // cells
    float below = 0;
    for (const Ref<Tile>& tile : FarmEvent::Instance->grid->GetTileList()) {
        if (!tile->deco || tile->deco->decoId != touched->decoId) continue;
        Cell way = tile->deco->GetGrid() - touched->GetGrid();
        if (std::abs(way.x) <= NEAR && std::abs(way.y) <= NEAR)
            below = std::max(below, touched->object.world().y - tile->deco->object.world().y);
    }
    return below;
}

void FarmRow::FitWidth(float contents, bool isFriendInSight) {
    float raised = isFriendInSight ? 0 : 50;
    view->resize({contents, view->rect().size.y});
    object.resize({std::max(contents + margin, smallestWidth), object.rect().size.y});
    friendFigure->position.y = friendHeight + raised;
    PlaceHint(raised);
    hint->show(isFriendInSight);
}
// Places the hint beside the finger's way to the farm, as far as the screen's edge allows; its tail stays
// over the character.
void FarmRow::PlaceHint(float raised) {
    constexpr float EDGE = 352, TAIL = -84;
    hint->position = {std::min(hintPlace.x, EDGE - object.size.x / 2), hintPlace.y + raised};
    hint->find("Tail")->position.x = TAIL - hint->position.x;
}

// ---- The finger
// The text below an item belongs to it, too: only x is checked.
Handle<FarmRowItem> FarmRow::ItemAt(Vec2 screen) const {
    Vec2 world = CameraManager::instance->menuCamera->toWorld(screen);
    auto isAt = [world](const Object& each) {
        float x = each.toOwn(world).x;
        return x >= each.rect().min.x && x <= each.rect().max().x;
    };
    if (!isAt(*view)) return nullptr;
    return view->all<FarmRowItem>().find([&](const Handle<FarmRowItem>& each) { return isAt(each->object); });
}
void FarmRow::OnPointerDown(Pointer& pointer) {
    if (pointer.id > 0 || held || isSunk || IsBusy()) return;
    held = ItemAt(pointer.position);
    if (!held) return;
    held->itemIcon->OnPointerDown();  // opens the item's description
    if (held->IsUsable()) lifted = held->Lift(dragIcon);
    finger = pointer.position;
}
void FarmRow::OnDrag(Pointer& pointer) {
    if (pointer.id > 0 || !lifted) return;
    held->itemIcon->OnPointerUp();
    isDragging = true;
    PassOver(pointer.position);
}
void FarmRow::OnUpdate() {
    if (!lifted || !isDragging) return;
    FarmEvent::Instance->camera->MoveCameraScrollArea(finger);
    PassOver(finger);  // the farm may have moved below the finger
}
void FarmRow::OnPointerUp(Pointer& pointer) {
    if (pointer.id > 0) return;
    if (lifted && !isUsed) TellHow();
    LetGo();
    if (isSunk) Close();
}
// Shows where an item goes, after it was only tapped or dropped elsewhere.
void FarmRow::TellHow() {
    constexpr float SMALL = 0.8f, SECONDS = 0.25f;
    telling.finish();
    hint->show();
    hint->scale = {SMALL, SMALL};
    telling = tween().to(hint, &Object::scale, {1, 1}, SECONDS).ease(Ease::OutBack);
}
void FarmRow::LetGo() {
    if (held) held->PutBack();
    if (lifted) destroy(lifted->object);
    held = nullptr;
    lifted = nullptr;
    isDragging = false;
}

bool FarmRow::UseAt(Vec2 screen) {
    for (const Handle<DecoObject>& deco : FarmEvent::Instance->GetDecosUnder(screen))
        if (lifted && (isUsed || deco == touched) && Use(*held, deco)) return true;
    return false;
}
void FarmRow::PassOver(Vec2 to) {
    lifted->MoveTo(to);
    for (Vec2 point : pointsBetween(std::exchange(finger, to), to)) {
        if (!lifted) return;
        if (!UseAt(point)) continue;
        isUsed = true;
        if (isSunk) continue;
        if (Handle<DecoObject> next = StillNeededBy())
            FarmEvent::Instance->ShowSelectTile(*next);
        else
            Sink();
    }
}
void FarmRow::Sink() {
    constexpr float SECONDS = 0.18f;
    isSunk = true;
    FarmEvent::Instance->DestroySelectTile();
    sinking = tween()
                  .to(body, &Object::position, onlyY(body->position.y - object.rect().size.y * 2), SECONDS)
                  .ease(Ease::InQuad)
                  .call({body.get(), [row = body] { row->hide(); }});
}
