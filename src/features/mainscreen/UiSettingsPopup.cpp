#include "features/mainscreen/UiSettingsPopup.h"

#include "engine/base/Fields.h"
#include "scenes/ChangeLanguagePopup.h"
#include "scenes/NorticePopUp.h"
#include "scenes/NoticePage.h"
#include "ui/popups/PopupManager.h"

COMPONENT(UiSettingsPopup, Component)
HANDLERS(UiSettingsPopup, ShowNews, ShowChangeLanguagePopup, ShowNotificationPopup)

void UiSettingsPopup::ShowNews() { NoticePage::Open(); }
void UiSettingsPopup::ShowChangeLanguagePopup() {
    PopupManager::Instance()->CreatePopup<ChangeLanguagePopup>(true);
}
void UiSettingsPopup::ShowNotificationPopup() { PopupManager::Instance()->CreatePopup<NorticePopUp>(true); }
