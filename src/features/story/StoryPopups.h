#pragma once

#include "app/BGM_TRACK.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"

class UiCharaTalkPopup;
class UiHelpPopup;
class UiNarration;

// Opens the popups in which something is told or explained, by their groups in the tables.
struct StoryPopups {
    // These two are empty until the caller calls their Init().
    static Handle<UiCharaTalkPopup> CreateConversationPopup();
    static Handle<UiNarration> CreateNarrationPopup();

    static Handle<UiNarration> CreateInitNarration(int groupId, bool hideMenuButtonsIfFarmMenu,
                                                   const Action<>& onFinished);
    static Handle<UiHelpPopup> CreateInitHelpPopup(int groupId);
    // Opens the last help of a story, for the help button of the screen that it explains. None if the story
    // has no help.
    static Handle<UiHelpPopup> CreateHelpPopupOfStory(int eventGroupId);
    // Plays the first talk of a story once more. None if it has no talk.
    static Handle<UiCharaTalkPopup> CreateTalkOfStory(int eventGroupId, BGM_TRACK musicAfter);
};
