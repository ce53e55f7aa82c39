#include "farm/panels/DecoPanel.h"

#include "engine/base/Fields.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/FarmEvent.h"
#include "ui/layout/UiFarmObjectFollower.h"

COMPONENT(DecoPanel, Component)
HANDLERS(DecoPanel, Close)

void DecoPanel::Close() { FarmEvent::Instance->CloseFarmMenus(); }

void DecoPanel::StandOver(const DecoObject& deco) {
    auto follower = object.get<UiFarmObjectFollower>();
    follower->SetCameras(CameraManager::instance->farmCamera, CameraManager::instance->menuCamera);
    follower->SetFollowObject(deco.object);
    follower->offset = {0, float(deco.GetSize() * IsoGrid::HEIGHT)};
}
