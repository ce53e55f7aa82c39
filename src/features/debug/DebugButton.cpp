#include "features/debug/DebugButton.h"

#include "engine/base/Fields.h"
#include "features/debug/DebugEventTalkPopup.h"
#include "ui/popups/PopupManager.h"

COMPONENT(DebugButton, Component)
HANDLERS(DebugButton, OnClick)

void DebugButton::OnClick() { PopupManager::Instance()->CreatePopup<DebugEventTalkPopup>(true); }
