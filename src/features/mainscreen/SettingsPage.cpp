#include "features/mainscreen/SettingsPage.h"

#include "engine/base/Fields.h"
#include "scenes/ChangeLanguagePopup.h"
#include "scenes/NorticePopUp.h"
#include "scenes/NoticePage.h"
#include "ui/popups/PopupManager.h"

COMPONENT(SettingsPage, Component)
HANDLERS(SettingsPage, ShowNews, ShowChangeLanguagePopup, ShowNotificationPopup)

void SettingsPage::ShowNews() { NoticePage::Open(); }
void SettingsPage::ShowChangeLanguagePopup() {
    PopupManager::Instance()->CreatePopup<ChangeLanguagePopup>(true);
}
void SettingsPage::ShowNotificationPopup() { PopupManager::Instance()->CreatePopup<NorticePopUp>(true); }
