#include "features/production/ProductionManager.h"

#include <algorithm>

#include "app/NotificationManager.h"
#include "core/CommonUtil.h"
#include "core/tables/ProductionBaseHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"
#include "features/production/ProductionCompleteArea.h"

COMPONENT(ProductionManager, Component)
FIELDS(ProductionManager, completeAreaTemplate)

namespace {

// Milliseconds between two checks, since answers and logins change records without an event.
constexpr std::int64_t LOOK_AGAIN = 1000;

// The building's record, which is still at the old place while the building is being moved. None if it isn't
// placed, or was never opened.
Ref<ProductionData> recordOf(const ProductionDecoObject& facility) {
    if (!facility.GetTile()) return nullptr;
    const TileData& home = *facility.GetTile()->data;
    return facility.grid->Records().Production(facility.GetProductionType(), home.x, home.y);
}

}  // namespace

// ---- The buildings of the farm
void ProductionManager::AddProductionDeco(Handle<ProductionDecoObject> facility) {
    if (buildings.find([&](const Building& each) { return each.deco == facility; }).deco) return;
    buildings.add({facility, instantiate(completeAreaTemplate, facility->productionCompleteArea)});
    nextLook = 0;
}
void ProductionManager::RemoveProductionDeco(Handle<ProductionDecoObject> facility) {
    for (int i = buildings.size(); i-- > 0;)
        if (!buildings[i].deco || buildings[i].deco == facility) buildings.removeAt(i);
}

void ProductionManager::InitNotification() {
    for (const Building& building : buildings) SetNotification(building.deco->decoId);
}
void ProductionManager::SetNotification(int decoId) {
    constexpr int COWS = 1030100, HENS = 1030200;
    if (decoId != COWS && decoId != HENS) return;
    std::int64_t last = 0;
    for (const Building& building : buildings)
        if (Ref<ProductionData> record = recordOf(*building.deco); record && building.deco->decoId == decoId)
            last = std::max(last, Workshop(decoId, record).LastEnd());
    using Type = NotificationManager::NotificationType;
    NotificationManager::Instance()->ReserveNotification(
        decoId == COWS ? Type::COMPLETE_COW_PRODUCTION : Type::COMPLETE_CHICKEN_PRODUCTION, last);
}

// ---- What a facility does
Workshop ProductionManager::WorkshopOf(const ProductionDecoObject& facility) {
    OnLateUpdate();
    return Workshop::Own(facility.decoId, facility.GetGridX(), facility.GetGridY());
}
void ProductionManager::Feed(ProductionDecoObject& facility, const List<int>& slots, std::int64_t now) {
    Workshop house = WorkshopOf(facility);
    for (int slot : slots) house.Feed(slot, now);
    facility.OnProductionStart();
    SetNotification(facility.decoId);
    nextLook = 0;
}
void ProductionManager::Cook(ProductionDecoObject& facility, const ProductionItem& dish, std::int64_t now) {
    WorkshopOf(facility).Cook(dish, now);
    facility.OnProductionStart();
    nextLook = 0;
}
void ProductionManager::FinishSlot(ProductionDecoObject& facility, int slot, std::int64_t now) {
    WorkshopOf(facility).FinishSlot(slot, now);
    Settle(now);
    SetNotification(facility.decoId);
}
void ProductionManager::FinishAll(ProductionDecoObject& facility) {
    WorkshopOf(facility).FinishAll();
    Settle(CommonUtil::DeviceTime());
    SetNotification(facility.decoId);
}
void ProductionManager::TakeFromShowcase(ProductionDecoObject& facility, const List<int>& places) {
    Workshop workshop = Workshop::Own(facility.decoId, facility.GetGridX(), facility.GetGridY());
    workshop.TakeFromShowcase(places);
    if (auto ready = ReadyOver(facility)) ready->Show(workshop.record->showcaseItems);
}
Handle<ProductionCompleteArea> ProductionManager::ReadyOver(const ProductionDecoObject& facility) const {
    return buildings.find([&](const Building& each) { return each.deco == AnyHandle(facility); }).ready;
}

void ProductionManager::PopAllBeCollectableItemIcons() { nextLook = 0; }

void ProductionManager::OnLateUpdate() {
    std::int64_t now = CommonUtil::DeviceTime();
    // If the clock was set back, to before `settledAt`, `nextLook` may be far away.
    if (now <= nextLook && now >= settledAt) return;
    Settle(now);
}
void ProductionManager::Settle(std::int64_t now) {
    settledAt = now;
    nextLook = now + LOOK_AGAIN;
    for (const Building& building : buildings) Settle(building, now);
}
void ProductionManager::Settle(const Building& building, std::int64_t now) {
    Ref<ProductionData> record = recordOf(*building.deco);
    if (!record) return;
    Workshop workshop(building.deco->decoId, record);
    List<Workshop::Finished> finished = workshop.Settle(now);
    // Products without room in the showcase wait for the next check.
    if (workshop.NextEnd() >= now) nextLook = std::min(nextLook, workshop.NextEnd());
    building.ready->Show(record->showcaseItems);
    if (!workshop.UsedSlots() && building.deco->GetState() == ProductionDecoObject::State::Production)
        building.deco->ProductionEnd();
    for (const Workshop::Finished& each : finished)
        onCompleteProduction.raise(record->x, record->y, each.itemId);
}
