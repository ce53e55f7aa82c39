#include "UiFarmNamePopup.h"

#include "engine/base/Fields.h"
#include "engine/scene/Routine.h"
#include "engine/touch/TextField.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiFarmNamePopup, Component)
FIELDS(UiFarmNamePopup, field)
HANDLERS(UiFarmNamePopup, OnClickOK)

void UiFarmNamePopup::OnClickOK() { start(Save()); }

// Nothing can be touched until the name is saved, however that ends.
Routine UiFarmNamePopup::Save() {
    InputBlock block("farmName");
    co_await seconds(0.2f);  // for the server's answer
    co_await block.ReleaseAndWait();
    onNamed(field->value);
    object.get<UiPopupScript>()->Close();
}
