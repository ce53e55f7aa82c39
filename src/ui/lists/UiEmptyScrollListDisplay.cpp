#include "ui/lists/UiEmptyScrollListDisplay.h"

#include "engine/base/Fields.h"
#include "ui/lists/ScrollGroupContentManager.h"

COMPONENT(UiEmptyScrollListDisplay, Component)
FIELDS(UiEmptyScrollListDisplay, displayObject, contentsManager)

void UiEmptyScrollListDisplay::OnUpdate() {
    displayObject->show(contentsManager && contentsManager->isNotShowingAnything());
}
