// What the rows of a story do.

#include <map>

#include "app/BackHandler.h"
#include "app/BackListener.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "farm/characters/CharacterManager.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/MainPages.h"
#include "features/story/EventManager.h"
#include "features/story/StoryPopups.h"
#include "features/story/TutorialLessons.h"
#include "features/story/UiCharaTalkPopup.h"
#include "features/story/UiHelpPopup.h"
#include "net/NetworkManager.h"
#include "net/wire/StoryApi.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/motion/UiScreenFader.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupOpening.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"

static constexpr int ALL_CHARACTERS = 0;
static constexpr int BEGINS_ANEW = 2;  // the narration for those who begin the tutorial anew

EventManager::Step EventManager::FindStep(int actionType) {
    static const std::map<int, Step> steps{
        {EventScript::ACTION_START, &EventManager::StartEvent},
        {EventScript::ACTION_CHAR_PUT, &EventManager::PutCharacter},
        {EventScript::ACTION_CHAR_DELETE, &EventManager::HideCharacter},
        {EventScript::ACTION_CHARATALK, &EventManager::Talk},
        {EventScript::ACTION_NARRATION, &EventManager::Narrate},
        {EventScript::ACTION_HELP, &EventManager::Help},
        {EventScript::ACTION_TREE_ARANGE_UNLOCKED, &EventManager::ShowMessage},
        {EventScript::ACTION_FADE_IN, &EventManager::FadeIn},
        {EventScript::ACTION_FADE_OUT, &EventManager::FadeOut},
        {EventScript::ACTION_CAMERA_MOVE_INSTANT, &EventManager::PutCamera},
        {EventScript::ACTION_CAMERA_MOVE, &EventManager::MoveCamera},
        {EventScript::ACTION_SPECIAL, &EventManager::LeadPlayer},
        {EventScript::ACTION_END, &EventManager::FinishEvent},
    };
    auto step = steps.find(actionType);
    return step == steps.end() ? nullptr : step->second;
}

// ---- Beginning and end
void EventManager::StartEvent(const EventScript&) {
    POMUInputModule::SetUiOff(true);
    if (auto farm = FarmEvent::Instance) {
        farm->ResetFarmParam();
        farm->SetTouchEnabled(false);
    }
    if (auto characters = CharacterManager::Instance) {
        characters->SetPopupEventHideEnabled(false);
        characters->MovePauseCharacter(ALL_CHARACTERS);
    }
}

void EventManager::FinishEvent(const EventScript& row) {
    doingEvent = false;
    backListener->enable(false);
    if (screenFader) screenFader->object.hide();
    // After the tutorial's first story, touches are let through for the LevelUpPopup, which begins the second
    // story.
    if (!charaTalkAndNarrationOnly && row.event_group_id == EventScript::TUTORIAL)
        return POMUInputModule::SetUiOff(false);
    if (!charaTalkAndNarrationOnly && row.event_group_id == EventScript::TUTORIAL_END) {
        isTutorial = false;
        start(service<TutorialLessons>().End());
        return;
    }
    LetFarmGoOn();
    UserDataManager::SetStoryToDone(row.event_group_id);
    if (!charaTalkAndNarrationOnly) {
        FinishStoryGeneralReq request;
        request.storyGroupId = row.event_group_id;
        NetworkManager::Instance()->FinishStoryGeneral(request);
    }
    charaTalkAndNarrationOnly = false;
}

void EventManager::LetFarmGoOn() {
    POMUInputModule::SetUiOff(false);
    if (auto farm = FarmEvent::Instance) farm->SetTouchEnabled(true);
    if (auto characters = CharacterManager::Instance) {
        characters->SetPopupEventHideEnabled(true);
        characters->MoveStartCharacter(ALL_CHARACTERS);
    }
}

// ---- Characters on the farm
void EventManager::PutCharacter(const EventScript& row) {
    auto characters = CharacterManager::Instance;
    if (!characters) return;
    characters->MovePauseCharacter(row.specified_id);
    characters->SetCharacterHide(false, row.specified_id);
    characters->SetCharacterPosition(row.specified_id, {row.position_x, row.position_y},
                                     row.position_angle == 1);
}
void EventManager::HideCharacter(const EventScript& row) {
    auto characters = CharacterManager::Instance;
    if (!characters) return;
    characters->MovePauseCharacter(row.specified_id);
    characters->SetCharacterHide(true, row.specified_id);
}

// ---- Popups

// Lets a popup of the story be touched and closed by the back key. Returns the action for when it closes,
// which ends the step.
Action<> EventManager::BeginPopup() {
    doingAction = true;
    POMUInputModule::SetUiOff(false);
    bool isIgnored = std::exchange(BackHandler::Instance()->ignoreBackButton, false);
    return {this, [this, isIgnored] {
                BackHandler::Instance()->ignoreBackButton = isIgnored;
                POMUInputModule::SetUiOff(true);
                EndAction();
            }};
}

void EventManager::Talk(const EventScript& row) {
    doingAction = true;
    leading = start(TalkInPeace(row.specified_id));
}

// Waits until the popup below has opened and flying rewards have arrived: they would cross the speakers.
Routine EventManager::TalkInPeace(int id) {
    co_await until([] {
        auto top = PopupManager::Instance()->GetTopPopup();
        auto opening = top ? top->object.get<UiPopupOpening>() : nullptr;
        return !opening || !opening->IsMoving();
    });
    Action<> talk{this, [this, id] {
                      auto popup = StoryPopups::CreateConversationPopup();
                      popup->onCloseEvent().add(BeginPopup());
                      popup->Init(id);
                  }};
    if (auto rewards = MoveIconLayer::Instance())
        rewards->WhenLanded(talk);
    else
        talk();
}

void EventManager::Narrate(const EventScript& row) {
    doingAction = true;
    POMUInputModule::SetUiOff(true);
    bool isAnew = row.event_group_id == EventScript::TUTORIAL && !charaTalkAndNarrationOnly &&
                  GameData::INSTANCE->localSaveData->hasBegunTutorial;
    StoryPopups::CreateInitNarration(isAnew ? BEGINS_ANEW : row.specified_id, true,
                                     {this, &EventManager::EndAction});
}

void EventManager::Help(const EventScript& row) {
    StoryPopups::CreateInitHelpPopup(row.specified_id)->AddOnCloseListener(BeginPopup());
}

void EventManager::ShowMessage(const EventScript& row) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string id = std::to_string(row.specified_id);
    auto popup = PopupManager::Instance()->CreateOkPopup(BeginPopup());
    popup->SetTitle(texts.GetText("event_ok_popup_title_" + id));
    popup->SetBodyText(texts.GetText("event_ok_popup_body_" + id));
}

// ---- The screen

// What fades in is the colour that covers the screen: after FadeIn the farm can't be seen, until FadeOut.
void EventManager::FadeIn(const EventScript&) {
    if (!screenFader) return;
    doingAction = true;
    screenFader->object.show();
    screenFader->FadeIn({this, &EventManager::EndAction});
}
void EventManager::FadeOut(const EventScript&) {
    if (!screenFader) return;
    doingAction = true;
    screenFader->FadeOut({this, [this] {
                              screenFader->object.hide();
                              EndAction();
                          }});
}

void EventManager::PutCamera(const EventScript& row) {
    if (!FarmEvent::Instance) return;
    FarmEvent::Instance->camera->SetCameraPosition({row.position_x, row.position_y});
    doingAction = true;
    leading = start(ShowFarm({this, &EventManager::EndAction}));
}
void EventManager::MoveCamera(const EventScript& row) {
    if (!FarmEvent::Instance) return;
    doingAction = true;
    Cell to{row.position_x, row.position_y};
    leading = start(
        ShowFarm({FarmEvent::Instance, [this, to] {
                      FarmEvent::Instance->camera->CameraMoveStart(to, {this, &EventManager::EndAction});
                  }}));
}

// MenuScroll() refuses while another slide has only just begun, so it is called until the farm is there.
Routine EventManager::ShowFarm(Action<> then) {
    for (; MainPages::menuIndex() != MainPage::Farm; co_await seconds(0.1f))
        MainPages::MenuScroll(MainPage::Farm);
    then();
}

// ---- The tutorial
void EventManager::LeadPlayer(const EventScript& row) {
    if (!NetworkManager::Instance()->offlineMode) {
        NetworkManager::Instance()->SetOfflineMode();
        GameData::INSTANCE->localSaveData->hasBegunTutorial = true;
        SaveDataManager::SaveLocalData();
    }
    POMUInputModule::SetUiOff(true);
    doingAction = true;
    FarmEvent::Instance->SetTouchEnabled(true);
    leading = start(service<TutorialLessons>().Lead(row.event_group_id, row.specified_id,
                                                    {this, [this] {
                                                         POMUInputModule::SetUiOff(true);
                                                         EndAction();
                                                     }}));
}
