#include "ui/layout/UiFarmObjectFollower.h"

#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"
#include "ui/controls/IconCard.h"

COMPONENT(UiFarmObjectFollower, Component)
FIELDS(UiFarmObjectFollower, offset, parentRect)

void UiFarmObjectFollower::OnStarted() {
    if (!parentRect) parentRect = object.parent();
    card = object.get<IconCard>();
}

void UiFarmObjectFollower::OnLateUpdate() {
    if (!followTrans || !farmCamera || !menuCamera) return;
    Vec2 place = menuCamera->toWorld(farmCamera->toScreen(followTrans->world() + offset));
    if (card) return card->PointAt({place, {}}, 20);
    object.moveLocal(parentRect->toOwn(place));
}
