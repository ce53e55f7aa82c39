#include "ui/lists/UiFreeRoomDisplay.h"

#include "engine/base/Fields.h"
#include "ui/lists/ScrollGroupContentManager.h"
#include "ui/lists/UiReuseList.h"

COMPONENT(UiFreeRoomDisplay, Component)
FIELDS(UiFreeRoomDisplay, displayObject, contentsManager)

float UiFreeRoomDisplay::Room() const {
    if (contentsManager) return contentsManager->freeRoom();
    auto list = object.get<UiReuseList>();
    return list && !list->isNotShowingAnything() ? list->freeRoom() : 0;  // an empty one has words of its own
}

void UiFreeRoomDisplay::OnUpdate() { displayObject->show(Room() >= displayObject->rect().size.y); }
