#include "ui/layout/UiFarmObjectFollower.h"

#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"

COMPONENT(UiFarmObjectFollower, Component)
FIELDS(UiFarmObjectFollower, offset, parentRect)

void UiFarmObjectFollower::OnStarted() {
    if (!parentRect) parentRect = object.parent();
}

void UiFarmObjectFollower::OnLateUpdate() {
    if (!followTrans || !farmCamera || !menuCamera) return;
    Vec2 onScreen = farmCamera->toScreen(followTrans->world() + offset);
    object.moveLocal(parentRect->toOwn(menuCamera->toWorld(onScreen)));
}
