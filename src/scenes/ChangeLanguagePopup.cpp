#include "scenes/ChangeLanguagePopup.h"

#include "app/services/MainSceneCalls.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Fields.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(ChangeLanguagePopup, Component)
FIELDS(ChangeLanguagePopup, btnJapanese, btnTraditionalChinese, btnEnglish, isReturnTitle)
HANDLERS(ChangeLanguagePopup, OnBtnJapanese, OnBtnTraditionalChinese, OnBtnEnglish)

void ChangeLanguagePopup::OnCreated() {
    Lang lang = UserDataManager::GetLang();
    btnJapanese->interactable = lang != Lang::JA;
    btnTraditionalChinese->interactable = lang != Lang::ZH_TW;
    btnEnglish->interactable = lang != Lang::EN;
}

void ChangeLanguagePopup::Ask(Lang lang) {
    selectLang = lang;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    PopupManager::Instance()->CreateYesNoPopup(
        texts.GetText("popup_change_language_title"),
        texts.GetText(isReturnTitle ? "popup_change_language_body_title" : "popup_change_language_body"),
        {this, &ChangeLanguagePopup::OnBtnYes});
}

void ChangeLanguagePopup::OnBtnYes() {
    UserDataManager::SetLang(selectLang);
    SaveDataManager::SaveLocalData();
    MasterTables::LoadLocal(selectLang);
    service<MainSceneCalls>().GotoTitle();
}
