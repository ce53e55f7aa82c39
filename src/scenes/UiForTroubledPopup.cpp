#include "scenes/UiForTroubledPopup.h"

#include "app/AssetBundleManager.h"
#include "engine/base/Fields.h"
#include "scenes/ChangeLanguagePopup.h"
#include "scenes/UiAssumptionPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(UiForTroubledPopup, Component)
HANDLERS(UiForTroubledPopup, ShowAssumptionPopup, ShowClearCachePopup, ShowChangeLanguagePopup)

void UiForTroubledPopup::ShowAssumptionPopup() {
    PopupManager::Instance()->CreatePopup<UiAssumptionPopup>(true);
}

void UiForTroubledPopup::ShowClearCachePopup() {
    auto popup = PopupManager::Instance()->CreateYesNoPopup(&AssetBundleManager::ClearAll);
    popup->SetTitleFromKey("title_trouble_cache");
    popup->SetBodyTextFromKey("popup_cache_mes_clear");
}

void UiForTroubledPopup::ShowChangeLanguagePopup() {
    PopupManager::Instance()->CreatePopup<ChangeLanguagePopup>(true);
}
