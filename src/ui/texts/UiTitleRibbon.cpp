#include "ui/texts/UiTitleRibbon.h"

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"

COMPONENT(UiTitleRibbon, Component)
FIELDS(UiTitleRibbon, title)

void UiTitleRibbon::OnLateUpdate() { object.get<Canvas>()->enable(!title->text.empty()); }
