#include "farm/grid/ExpansionTile.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/ExpansionHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Silhouette.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/BackgroundPicture.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"

COMPONENT(ExpansionTile, DecoObject)
FIELDS(ExpansionTile, ground, signboard)

static constexpr int SIZE = Expansion::EXPANSION_AREA_SIZE;

void ExpansionTile::OnCreated() {
    row = make<Deco>();  // of its own: it can't be moved, flipped, put away or walked on
    row->id = decoId = area->id;
    row->size = SIZE;
    row->type = DecoType::Ground;
    row->layer = LayerType::Ground;
    object.name = "ExpansionTile" + std::to_string(area->id);
    Cell from;
    CommonUtil::GetExpansionGridPosition(area->id, from.x, from.y);
    SetWorldPositionFromGrid(from, true);
    bool isMirrored = (area->id * 2654435761u) >> 16 & 1;  // a hash: half of the areas, in no pattern
    ground->object.scale = {isMirrored ? -1.f : 1.f, 1};
    ShowBackground();
    InitSignboard();
}

void ExpansionTile::ShowBackground() {
    int background = grid->Records().BackgroundId();
    bool isBare = area->type == Expansion::NO_BG_AREA_TYPE;
    ground->sprite =
        isBare ? nullptr : backgroundPicture("farm_bg", background, "_" + std::to_string(area->type));
    signboard->sprite = backgroundPicture("background", background, "_5");
}

void ExpansionTile::InitSignboard() { signboard->object.show(CanExpansion()); }
bool ExpansionTile::CanExpansion() const {
    return grid->Records().IsOwn() && UserDataManager::CanExpandAtLevel() && IsExtendedAdjacent();
}
bool ExpansionTile::IsExtendedAdjacent() const {
    Cell here = GetGrid();
    return IsExtended(here + Cell{SIZE, 0}) || IsExtended(here - Cell{SIZE, 0}) ||
           IsExtended(here + Cell{0, SIZE}) || IsExtended(here - Cell{0, SIZE});
}
// Land that the table doesn't know has been open from the start.
bool ExpansionTile::IsExtended(Cell other) const {
    if (!IsoGrid::Has(other)) return false;
    int id = CommonUtil::GetExpansionId(other.x, other.y);
    return grid->Records().IsExpanded(id) || !ExpansionHolder::INSTANCE->FindById(id);
}

void ExpansionTile::Carry(const Handle<DecoObject>& deco) {
    carried = deco;
    if (!deco) return;
    deco->SetTouchEnable(false);
    if (auto tree = dynamic_cast<TreeDecoObject*>(deco.get())) tree->SetTreeMaxLevel();
}

bool ExpansionTile::IsTreeAt(Vec2 world) const {
    Handle<Drawing> tree = carried ? carried->object.below<Drawing>() : nullptr;
    return tree && isPaintedAt(*tree, tree->object.toOwn(world));
}
bool ExpansionTile::IsPictureAt(Vec2 world) const {
    Cell cell = IsoGrid::ToCell(world);
    return !carried || grid->GetExpansionTile(cell) ? IsTouchDeco(cell) : IsTreeAt(world);
}
const Canvas& ExpansionTile::SortingAt(Vec2 world) const {
    return IsTreeAt(world) ? *carried->object.get<Canvas>() : DecoObject::SortingAt(world);
}

void ExpansionTile::SetSortingOrder() {
    DecoObject::SetSortingOrder();
    Canvas& sign = *signboard->object.get<Canvas>();
    sign.sortingLayer = SortingLayer::DecoLayer;
    sign.order = IsoGrid::DrawingOrder(GetGrid() + Cell{SIZE / 2, SIZE / 2}, 1);
}
