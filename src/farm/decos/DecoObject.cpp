#include "farm/decos/DecoObject.h"

#include <algorithm>
#include <utility>

#include "app/SEManager.h"
#include "core/UserDataManager.h"
#include "core/tables/ExpansionHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Silhouette.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/Tile.h"
#include "farm/touch/TouchHop.h"

COMPONENT(DecoObject, Component)
FIELDS(DecoObject, decoId)

void DecoObject::OnCreated() {
    if (!row) row = DecoHolder::INSTANCE->FindById(decoId);
    if (!row) throw Error("there is no deco " + std::to_string(decoId) + " in the deco table");
}

// ---- Place
void DecoObject::SetUp(const TileData& data) {
    SetFlip(data.flip);
    SetWorldPositionFromGrid({data.x, data.y});
}

// How far a deco may reach in the rows that it covers: up to the last land that can ever be unlocked there.
static int lastColumn(int y, int size) {
    const ExpansionHolder& areas = *ExpansionHolder::INSTANCE;
    return std::min(areas.GetGridLimitXFromGridY(y), areas.GetGridLimitXFromGridY(y + size - 1));
}
// Unlike std::clamp, it allows a `high` below `low`, which a row without land to unlock would lead to.
static int clamped(int value, int low, int high) { return std::max(std::min(value, high), low); }

Cell DecoObject::NearestPlace(Cell to, bool ignoreCantUnlockExpansionArea) const {
    int size = GetSize();
    to.y = clamped(to.y, 0, IsoGrid::NUM_Y - size);
    to.x = clamped(to.x, 0,
                   ignoreCantUnlockExpansionArea ? IsoGrid::NUM_X - size : lastColumn(to.y, size) - size + 1);
    return to;
}
bool DecoObject::SetWorldPositionFromGrid(Cell to, bool ignoreCantUnlockExpansionArea) {
    to = NearestPlace(to, ignoreCantUnlockExpansionArea);
    if (to == cell) return false;
    cell = to;
    SetSortingOrder();
    EndTouchAnimation();
    Place();
    return true;
}
void DecoObject::Place() { object.moveLocal(IsoGrid::MiddleOf(cell, GetSize())); }
int DecoObject::GetSize() const { return row->size; }
bool DecoObject::IsTouchDeco(Cell at) const { return IsoGrid::Covers(cell, GetSize(), at); }

PlacedDeco DecoObject::Placed() const { return {decoId, cell.x, cell.y}; }

// ---- What may be done with it
bool DecoObject::CanMove() const { return row->move_flag; }
bool DecoObject::CanFlip() const { return row->flip_flag; }
bool DecoObject::CanBoxDeco() const { return row->box_flag; }
bool DecoObject::CanEnter() const { return row->chara_move; }
bool DecoObject::IsProductionDeco() const { return decoId == Deco::ID_HOME; }
bool DecoObject::IsForGroundLayerLayerType() const {
    return row->layer == LayerType::Ground || row->layer == LayerType::River;
}

// ---- Look
void DecoObject::SetFlip(bool flip) {
    EndTouchAnimation();  // otherwise the animation would restore the old side at its end
    flipped = flip;
    Flip();
}
void DecoObject::Flip() { ShowMirrored(flipped); }
void DecoObject::ShowMirrored(bool on) {
    mirrored = on;
    object.scale = {on ? -1.f : 1.f, 1};
}
Canvas& DecoObject::Sorting() const { return *object.get<Canvas>(); }
void DecoObject::SetSortingOrder() {
    int order = IsoGrid::DrawingOrder(cell, GetSize());
    Sorting().sortingLayer =
        IsForGroundLayerLayerType() ? SortingLayer::GroundLayer : SortingLayer::DecoLayer;
    // Rivers lie below all other decos on the ground.
    Sorting().order = row->layer == LayerType::River ? -order : order;
}
void DecoObject::SetMoveLayer() { Sorting().sortingLayer = SortingLayer::MoveLayer; }
bool DecoObject::IsMoving() const { return Sorting().sortingLayer == SortingLayer::MoveLayer; }
int DecoObject::GetSortingOrder() const { return Sorting().order; }
bool DecoObject::IsDrawnOver(const DecoObject& other, Vec2 world) const {
    const Canvas &mine = SortingAt(world), &its = other.SortingAt(world);
    return std::pair{mine.sortingLayer, mine.order} > std::pair{its.sortingLayer, its.order};
}
// On the way to the title, the canvas may be gone already.
void DecoObject::SetSpriteAlpha(bool isMoving) {
    if (auto canvas = object.get<Canvas>()) canvas->alpha = isMoving ? 0.9f : 1;
}

// ---- Touch
void DecoObject::PlayTouchAnimation() {
    if (hop.running()) return;
    hop = touchHop(object, float(GetSize() * 5));
    SEManager::Play(SE_TRACK::COMMON_OK);
}
void DecoObject::EndTouchAnimation() {
    if (!hop.running()) return;
    hop.stop();
    ShowMirrored(mirrored);
    Place();
}

Handle<Drawing> DecoObject::Picture() const { return object.below<Drawing>(); }

bool DecoObject::IsPictureAt(Vec2 world) const {
    Handle<Drawing> picture = Picture();
    return touchable && picture && picture->object.active() &&
           isPaintedAt(*picture, picture->object.toOwn(world));
}
bool DecoObject::IsPictureIn(Rect world) const {
    Handle<Drawing> picture = Picture();
    return touchable && picture && picture->object.active() && PictureInWorld().meets(world);
}
Rect DecoObject::PictureInWorld() const {
    Handle<Drawing> picture = Picture();
    if (!picture) return {IsoGrid::MiddleOf(cell, GetSize()), {}};
    return picture->object.toWorld().around(paintedPart(*picture));
}
Vec2 DecoObject::OnPicture(Vec2 part) const {
    Handle<Drawing> picture = Picture();
    if (!picture) return IsoGrid::MiddleOf(cell, GetSize());
    Rect seen = paintedPart(*picture);
    return picture->object.toWorld(seen.center() + part * seen.size / 2);
}

std::string DecoObject::DataToString() const {
    return "DecoId:" + std::to_string(decoId) + " x:" + std::to_string(cell.x) +
           " y:" + std::to_string(cell.y);
}
