#include "features/story/StoryPopups.h"

#include "app/SceneObjectExtensions.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/UserHelpHolder.h"
#include "features/story/UiCharaTalkPopup.h"
#include "features/story/UiHelpPopup.h"
#include "features/story/UiNarration.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

Handle<UiCharaTalkPopup> StoryPopups::CreateConversationPopup() {
    return PopupManager::Instance()->CreatePopup<UiCharaTalkPopup>(true);
}

Handle<UiNarration> StoryPopups::CreateNarrationPopup() {
    return PopupManager::Instance()->CreatePopup<UiNarration>(true);
}

// Tagged, so that it takes taps even while a story keeps everything else from being touched.
Handle<UiNarration> StoryPopups::CreateInitNarration(int groupId, bool hideMenuButtonsIfFarmMenu,
                                                     const Action<>& onFinished) {
    auto popup = CreateNarrationPopup();
    popup->onFinishedEvent.add(onFinished);
    SceneObjectExtensions::SetTagRecursively(popup->object, POMUInputModule::USE_UI_TAG,
                                             POMUInputModule::USE_UI_TAG);
    popup->Init(groupId, hideMenuButtonsIfFarmMenu);
    return popup;
}

Handle<UiHelpPopup> StoryPopups::CreateInitHelpPopup(int groupId) {
    List<UiHelpPopupPage::InitData> pages;
    for (const Ref<UserHelp>& row : UserHelpHolder::INSTANCE->GetSortedGroup(groupId))
        pages.add({UiHelpPopupPage::PictureOf(*row), LocalizeHolder::INSTANCE->GetUserHelpText(row->id)});
    auto popup = PopupManager::Instance()->CreatePopup<UiHelpPopup>(true);
    popup->Init(pages);
    popup->object.get<UiPopupScript>()->SetTitle(
        LocalizeHolder::INSTANCE->GetText("user_help_title_" + std::to_string(groupId)));
    return popup;
}

Handle<UiHelpPopup> StoryPopups::CreateHelpPopupOfStory(int eventGroupId) {
    int help = 0;
    for (const Ref<EventScript>& row : EventScriptHolder::INSTANCE->GetSortedGroup(eventGroupId))
        if (row->action_type == EventScript::ACTION_HELP) help = row->specified_id;
    return help ? CreateInitHelpPopup(help) : nullptr;
}

Handle<UiCharaTalkPopup> StoryPopups::CreateTalkOfStory(int eventGroupId, BGM_TRACK musicAfter) {
    int talk = EventScriptHolder::INSTANCE->GetEventGroupIdOfCharaTalkStartEventSpecifiedId(eventGroupId);
    if (!talk) return nullptr;
    auto popup = CreateConversationPopup();
    popup->onCloseBgm = musicAfter;
    popup->Init(talk);
    return popup;
}
