#include "ui/UiMenuScript.h"

#include "engine/base/Fields.h"
#include "ui/UiCanvasArea.h"

COMPONENT(UiMenuScript, Component)

Handle<UiCanvasArea> UiMenuScript::GetMenu(int index) const {
    return object.child(index + 1)->get<UiCanvasArea>();
}
