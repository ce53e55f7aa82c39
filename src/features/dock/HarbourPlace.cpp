#include "features/dock/HarbourPlace.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "ui/layout/UiOneOf.h"

COMPONENT(HarbourPlace, Component)
FIELDS(HarbourPlace, tile)

void HarbourPlace::OnUpdate() {
    const char* now = UserDataManager::IsDockOpen() ? "Open" : "Locked";
    if (tile->state != now) tile->Show(now);
}
