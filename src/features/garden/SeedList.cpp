#include "features/garden/SeedList.h"

#include "core/tables/ItemHolder.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Collider.h"
#include "farm/touch/CameraManager.h"
#include "features/garden/SecretField.h"
#include "features/garden/SeedItemIcon.h"
#include "features/items/UiItemIcon.h"
#include "ui/controls/DragIcon.h"
#include "ui/lists/UiRowPages.h"

COMPONENT(SeedList, Component)
FIELDS(SeedList, area, pages, seedItemTemplate, moveItemTemplate)
HANDLERS(SeedList, OnPointerDown, OnDrag, OnPointerUp, RefreshCounts)

void SeedList::SetUp() {
    for (const Ref<Item>& item : ItemHolder::INSTANCE->rows)
        if (item->IsSeedItem() && SecretFlowerGrowthHolder::INSTANCE->HasSeed(item->id))
            instantiate(seedItemTemplate, pages->row)->SetUp(item->id);
    pages->Refresh();
    area->resize({pages->Width(), area->rect().size.y});
}
void SeedList::RefreshCounts() {
    for (const Handle<SeedItemIcon>& each : pages->row->all<SeedItemIcon>()) each->RefreshCount();
}

// ---- The finger: only the first one counts
Handle<SeedItemIcon> SeedList::SeedAt(Vec2 screen) const {
    Vec2 world = CameraManager::instance->menuCamera->toWorld(screen);
    auto isAt = [world](const Object& each) { return each.rect().has(each.toOwn(world)); };
    if (!isAt(*area)) return nullptr;
    return pages->row->all<SeedItemIcon>().find(
        [&](const Handle<SeedItemIcon>& each) { return isAt(each->object); });
}
void SeedList::OnPointerDown(Pointer& pointer) {
    if (pointer.id > 0 || selectedIcon || pages->IsTurning()) return;
    selectedIcon = SeedAt(pointer.position);
    if (!selectedIcon) return;
    selectedIcon->itemIcon->OnPointerDown();  // opens the seed's description
    moveIcon = selectedIcon->Lift(moveItemTemplate);
    onHold.raise(true);
}
void SeedList::OnDrag(Pointer& pointer) {
    if (pointer.id > 0 || !moveIcon) return;
    selectedIcon->itemIcon->OnPointerUp();  // closes the description
    moveIcon->MoveTo(pointer.position);
    DropInto(moveIcon->object.world());
}
void SeedList::OnPointerUp(Pointer& pointer) {
    if (pointer.id <= 0) ResetSelectedState();
}

// Only empty beds have their collider enabled.
void SeedList::DropInto(Vec2 world) {
    for (const Handle<Collider>& each : collidersAt(world, object.layer)) {
        Handle<SecretField> bed = each->object.above<SecretField>();
        if (!bed) continue;
        int seed = selectedIcon->ItemId();
        ResetSelectedState();
        onSeedDropped.raise(bed, seed);
        return;
    }
}

void SeedList::ResetSelectedState() {
    if (!selectedIcon) return;
    selectedIcon->PutBack();
    if (moveIcon) destroy(moveIcon->object);
    selectedIcon = nullptr;
    moveIcon = nullptr;
    onHold.raise(false);
}
