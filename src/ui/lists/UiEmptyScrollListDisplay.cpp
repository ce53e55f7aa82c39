#include "ui/lists/UiEmptyScrollListDisplay.h"

#include "engine/base/Fields.h"
#include "ui/lists/ScrollGroupContentManager.h"
#include "ui/lists/UiReuseList.h"

COMPONENT(UiEmptyScrollListDisplay, Component)
FIELDS(UiEmptyScrollListDisplay, displayObject, contentsManager)

bool UiEmptyScrollListDisplay::IsEmpty() const {
    if (contentsManager) return contentsManager->isNotShowingAnything();
    auto list = object.get<UiReuseList>();
    return list && list->isNotShowingAnything();
}

void UiEmptyScrollListDisplay::OnUpdate() { displayObject->show(IsEmpty()); }
