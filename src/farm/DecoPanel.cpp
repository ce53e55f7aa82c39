#include "farm/DecoPanel.h"

#include "engine/base/Fields.h"
#include "farm/CameraManager.h"
#include "farm/DecoObject.h"
#include "farm/FarmEvent.h"
#include "farm/IsoGrid.h"
#include "ui/UiFarmObjectFollower.h"

COMPONENT(DecoPanel, Component)
HANDLERS(DecoPanel, Close)

void DecoPanel::Close() { FarmEvent::Instance->CloseFarmMenus(); }

void DecoPanel::StandOver(const DecoObject& deco) {
    auto follower = object.get<UiFarmObjectFollower>();
    follower->SetCameras(CameraManager::instance->farmCamera, CameraManager::instance->menuCamera);
    follower->SetFollowObject(deco.object);
    follower->offset = {0, float(deco.GetSize() * IsoGrid::HEIGHT)};
}
