#include "mainscreen/SettingsButton.h"

#include "engine/base/Fields.h"
#include "mainscreen/UiSettingsPopup.h"
#include "ui/PopupManager.h"

COMPONENT(SettingsButton, Component)
HANDLERS(SettingsButton, OnClick)

void SettingsButton::OnClick() { PopupManager::Instance()->CreatePopup<UiSettingsPopup>(true); }
