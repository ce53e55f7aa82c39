#include "ui/UiOkPopup.h"

#include "engine/base/Fields.h"
#include "ui/UiButton.h"
#include "ui/UiPopupScript.h"

COMPONENT(UiOkPopup, UiDialog)
FIELDS(UiOkPopup, btnOk, m_okButtonText)
HANDLERS(UiOkPopup, Close)

void UiOkPopup::SetUp(const Action<>& callback) {
    if (callback) mBasePopup->onCloseEvent.add(callback);
}

void UiOkPopup::Close() { mBasePopup->Close(); }
