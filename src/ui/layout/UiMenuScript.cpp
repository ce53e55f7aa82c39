#include "ui/layout/UiMenuScript.h"

#include "engine/base/Fields.h"
#include "ui/layout/UiCanvasArea.h"

COMPONENT(UiMenuScript, Component)

Handle<UiCanvasArea> UiMenuScript::GetMenu(int index) const {
    return object.child(index + 1)->get<UiCanvasArea>();
}
