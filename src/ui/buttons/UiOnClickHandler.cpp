#include "ui/buttons/UiOnClickHandler.h"

#include "engine/base/Fields.h"

COMPONENT(UiOnClickHandler, Touchable)

void UiOnClickHandler::OnTouch(Kind kind, Pointer& pointer) {
    Touchable::OnTouch(kind, pointer);
    if (kind == Click && touchCount() < 2) action();
}
