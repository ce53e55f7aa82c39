#include "farm/DecoPanel.h"

#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"
#include "farm/DecoObject.h"
#include "farm/FarmCameraController.h"
#include "farm/FarmEvent.h"
#include "farm/IsoGrid.h"

COMPONENT(DecoPanel, Component)

void DecoPanel::StandOver(const DecoObject& deco) {
    Vec2 top =
        IsoGrid::MiddleOf(deco.GetGrid(), deco.GetSize()) + Vec2{0, float(deco.GetSize() * IsoGrid::HEIGHT)};
    object.moveLocal(object.parent()->rect().min + FarmEvent::Instance->camera->farmCamera->toScreen(top));
}
