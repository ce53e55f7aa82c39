#include "ui/popups/PopupLink.h"

#include "engine/base/Fields.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(PopupLink, Component)
FIELDS(PopupLink, popup)
HANDLERS(PopupLink, Open)

void PopupLink::Open() { PopupManager::Instance()->CreatePopup(popup, true); }
