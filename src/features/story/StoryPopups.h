#pragma once

#include "app/BGM_TRACK.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"

class UiCharaTalkPopup;
class UiHelpPopup;
class UiNarration;

// Opens the popups in which something is told or explained, by their groups in the tables.
struct StoryPopups {
    static Handle<UiCharaTalkPopup> CreateConversationPopup();
    static Handle<UiNarration> CreateNarrationPopup();
    static Handle<UiNarration> CreateInitNarration(int groupId, bool hideMenuButtonsIfFarmMenu,
                                                   const Action<>& onFinished);
    static Handle<UiHelpPopup> CreateInitHelpPopup(int groupId);
    // What a story has explained last, for the help buttons of its place. None if it explains nothing.
    static Handle<UiHelpPopup> CreateHelpPopupOfStory(int eventGroupId);
    // The talk with which it began, once more. None if nobody spoke.
    static Handle<UiCharaTalkPopup> CreateTalkOfStory(int eventGroupId, BGM_TRACK musicAfter);
};
