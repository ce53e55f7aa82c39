#include "features/debug/DebugDockKeys.h"

#include "engine/base/Fields.h"
#include "farm/touch/FarmEvent.h"
#include "features/dock/FarmDockBuilding.h"

COMPONENT(DebugDockKeys, Component)
HANDLERS(DebugDockKeys, ShowLocked, ShowOpen)

static void show(DockBuildingStateType state) {
    if (auto farm = FarmEvent::Instance) farm->object.below<FarmDockBuilding>()->SetState(state, 0, 0, {});
}
void DebugDockKeys::ShowLocked() { show(DockBuildingStateType::CANT_BUILD); }
void DebugDockKeys::ShowOpen() { show(DockBuildingStateType::OPEN); }
