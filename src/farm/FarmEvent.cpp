#include "farm/FarmEvent.h"

#include "engine/base/Fields.h"
#include "farm/GridController.h"

COMPONENT(FarmEvent, Component)
FIELDS(FarmEvent, grid, setDecoBuildGaugesActive)

Handle<FarmEvent> FarmEvent::Instance;

void FarmEvent::OnCreated() {
    Instance = this;
    SetMode(FarmMode::INITIALIZE);
}
void FarmEvent::OnUpdate() {
    if (mode == FarmMode::INITIALIZE && grid->IsTileInitialized()) SetMode(FarmMode::NONE);
}
void FarmEvent::SetMode(FarmMode to) {
    before = mode;
    mode = to;
    if (setDecoBuildGaugesActive)
        setDecoBuildGaugesActive->Raise(mode != FarmMode::DECO_MOVE && mode != FarmMode::SHOW_PROFILE);
}
