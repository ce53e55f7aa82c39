#include "ui/buttons/AntiDragTouchHandler.h"

#include "engine/base/Fields.h"
#include "engine/touch/TouchInput.h"
#include "ui/buttons/ButtonType.h"

COMPONENT(AntiDragTouchHandler, Touchable)
FIELDS(AntiDragTouchHandler, muteTouchSound, OnPointerUpEvent)

void AntiDragTouchHandler::OnTouch(Kind kind, Pointer& pointer) {
    Touchable::OnTouch(kind, pointer);
    if (touchCount() > 1) return;
    if (kind == Down) pressedAt = pointer.position;
    if (kind != Up || !pointer.mayClick ||
        (pointer.position - pressedAt).length() >= TouchInput::current().dragThreshold)
        return;
    OnPointerUpEvent.raise();
    if (!muteTouchSound) PlayButtonSE(ButtonType::OK);
}
