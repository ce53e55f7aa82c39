#include "features/mainscreen/SettingsButton.h"

#include "engine/base/Fields.h"
#include "features/mainscreen/UiSettingsPopup.h"
#include "ui/popups/PopupManager.h"

COMPONENT(SettingsButton, Component)
HANDLERS(SettingsButton, OnClick)

void SettingsButton::OnClick() { PopupManager::Instance()->CreatePopup<UiSettingsPopup>(true); }
