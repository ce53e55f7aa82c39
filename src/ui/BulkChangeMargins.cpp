#include "ui/BulkChangeMargins.h"

#include "engine/base/Fields.h"
#include "ui/PopUpTextChangeMargin.h"

COMPONENT(BulkChangeMargins, Component)
FIELDS(BulkChangeMargins, popUpTextChangeMargins, textLeft, textTop, textRight, textBottom)

void BulkChangeMargins::OnStarted() {
    for (auto& each : popUpTextChangeMargins) each->ChangeMargin(textLeft, textTop, textRight, textBottom);
}
