#include "features/social/FriendProductionManager.h"

#include <algorithm>
#include <limits>

#include "core/CommonUtil.h"
#include "core/Workshop.h"
#include "engine/base/Fields.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"

COMPONENT(FriendProductionManager, Component)

void FriendProductionManager::OnStarted() {
    for (const Ref<Tile>& tile : object.get<GridController>()->GetTileList())
        if (auto facility = dynamic_cast<ProductionDecoObject*>(tile->deco.get())) facilities.add(facility);
}

void FriendProductionManager::OnUpdate() {
    std::int64_t now = CommonUtil::DeviceTime();
    if (now <= nextLook) return;
    nextLook = std::numeric_limits<std::int64_t>::max();
    for (const Handle<ProductionDecoObject>& facility : facilities) {
        if (!facility) continue;
        Ref<ProductionData> record = facility->grid->Records().Production(
            facility->GetProductionType(), facility->GetGridX(), facility->GetGridY());
        if (!record) continue;
        Workshop workshop(facility->decoId, record);
        workshop.Settle(now);
        if (workshop.NextEnd() >= now) nextLook = std::min(nextLook, workshop.NextEnd());
        bool isWorking = facility->GetState() == ProductionDecoObject::State::Production;
        if (isWorking && !workshop.UsedSlots()) facility->ProductionEnd();
    }
}
