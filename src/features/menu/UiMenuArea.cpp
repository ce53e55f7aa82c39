#include "features/menu/UiMenuArea.h"

#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/CharaTalkHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/mainscreen/MainPages.h"
#include "features/story/StoryPopups.h"
#include "features/story/UiCharaTalkPopup.h"
#include "features/story/UiHelpPopupListPopup.h"
#include "features/story/UiHintPopup.h"
#include "scenes/ChangeLanguagePopup.h"
#include "scenes/MainScene.h"
#include "scenes/NorticePopUp.h"
#include "scenes/NoticePage.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiButtonListPopup.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiMenuArea, Component)
FIELDS(UiMenuArea, openDockEvent)
HANDLERS(UiMenuArea, OnBtnHelp, OnBtnHintPopup, OnBtnFaq, OnBtnShowNoticePopup, OnBtnNortice,
         OnBtnChangeLanguage, OnBtnOption, GoToTitle, OnBtnShip, OnBtnSecretGarden,
         OnBtnShowEventCharaTalkPopup)

// ---- Popups
static void openPopup(const char* name) {
    PopupManager::Instance()->CreatePopup(findTemplate(name)->get<UiPopupScript>(), true);
}
static void say(const char* titleKey, const char* bodyKey) {
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitleFromKey(titleKey);
    popup->SetBodyTextFromKey(bodyKey);
}

void UiMenuArea::OnBtnHelp() { UiHelpPopupListPopup::ShowSeen(); }
void UiMenuArea::OnBtnHintPopup() { PopupManager::Instance()->CreatePopup<UiHintPopup>(true)->Init(); }
void UiMenuArea::OnBtnFaq() { openPopup("UiFAQPopup"); }
void UiMenuArea::OnBtnOption() { openPopup("UiOptionPopup"); }
void UiMenuArea::OnBtnShowNoticePopup() { NoticePage::Open(); }
void UiMenuArea::OnBtnNortice() { PopupManager::Instance()->CreatePopup<NorticePopUp>(true); }
void UiMenuArea::OnBtnChangeLanguage() {
    PopupManager::Instance()->CreatePopup<ChangeLanguagePopup>(true)->isReturnTitle = true;
}
void UiMenuArea::GoToTitle() { MainScene::GotoTitle(); }

// ---- Places
void UiMenuArea::OnBtnShip() {
    if (UserDataManager::IsDockOpen())
        MainPages::GotoFarmOpenDock(openDockEvent);
    else if (UserDataManager::IsDockCantBuild())
        say("dock_unlock_popup_title", "dock_unlock_popup_mes");
    else if (UserDataManager::IsDockBuildOrBuildRear())
        say("dock_sea_unlock_popup_title", "dock_sea_unlock_popup_mes");
}
void UiMenuArea::OnBtnSecretGarden() {
    if (UserDataManager::GetSecretFlowerGardenUnLock())
        MainPages::GotoFarmOpenSecretFlowerGarden();
    else
        say("secret_field_unlock_popup_title", "secret_field_unlock_popup_mes");
}

// ---- Talks
// Talks of the tutorial have no title, and aren't listed.
static bool hasTitle(int talk) {
    return CharaTalkHolder::INSTANCE->ContainsGroup(talk) &&
           LocalizeHolder::INSTANCE->HasText(LocalizeHolder::GetCharaTalkTitleKey(talk));
}
static List<int> talksThatWereTold() {
    List<int> talks;
    for (int talk : UserDataManager::CreateListOfSeenPopupIds(EventScript::ACTION_CHARATALK))
        if (hasTitle(talk) && !talks.has(talk)) talks.add(talk);
    auto place = [](int talk) { return CharaTalkHolder::INSTANCE->FindByGroupId(talk)->order; };
    talks.sort([place](int a, int b) { return place(a) != place(b) ? place(a) < place(b) : a < b; });
    return talks;
}
void UiMenuArea::OnBtnShowEventCharaTalkPopup() {
    List<int> talks = talksThatWereTold();
    if (!talks.size()) return say("menu_stories", "menu_stories_none");
    auto list = PopupManager::Instance()->CreatePopup(
        findTemplate("CharaTalkListPopup")->get<UiButtonListPopup>(), true);
    list->Init(talks, {this, [this, list](int talk) { TellAgain(list, talk); }}, false, [](int talk) {
        return LocalizeHolder::INSTANCE->GetText(LocalizeHolder::GetCharaTalkTitleKey(talk));
    });
}
// The list is hidden until the talk has ended.
void UiMenuArea::TellAgain(const Handle<UiButtonListPopup>& list, int talk) {
    if (service<TutorialState>().IsDoingEvent()) return;
    auto popup = StoryPopups::CreateConversationPopup();
    list->object.hide();
    Action<> comeBack{list, [list] { list->object.show(); }};
    popup->CharaTalkListSetUp(true, comeBack);
    popup->AddCharaTalkEndAction(talk, {}, comeBack);
}
