#include "ui/popups/UiOkPopup.h"

#include "engine/base/Fields.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiOkPopup, UiDialog)
FIELDS(UiOkPopup, btnOk, okButtonText)
HANDLERS(UiOkPopup, Close)

void UiOkPopup::SetUp(const Action<>& callback) {
    if (callback) basePopup->onCloseEvent.add(callback);
}

void UiOkPopup::Close() { basePopup->Close(); }
