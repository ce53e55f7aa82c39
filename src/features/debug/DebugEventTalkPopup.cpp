#include "features/debug/DebugEventTalkPopup.h"

#include "core/tables/CharaTalkHolder.h"
#include "core/tables/EventScriptHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Number.h"
#include "engine/draw/Text.h"
#include "engine/touch/TextField.h"
#include "engine/touch/Toggle.h"
#include "features/story/EventManager.h"
#include "features/story/StoryPopups.h"
#include "features/story/UiCharaTalkPopup.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(DebugEventTalkPopup, Component)
FIELDS(DebugEventTalkPopup, input, toggleCharaTalk, txtError)
HANDLERS(DebugEventTalkPopup, OnBtnStart)

void DebugEventTalkPopup::OnStarted() {
    HideError();
    input->onSelect.add({this, [this](std::string) { HideError(); }});
}

void DebugEventTalkPopup::OnBtnStart() {
    bool isTalk = toggleCharaTalk->on;
    if (!readNumber(input->value, id) || !(isTalk ? CharaTalkHolder::INSTANCE->ContainsGroup(id)
                                                  : EventScriptHolder::INSTANCE->ContainsGroup(id)))
        return ShowError(std::string("そのIDの") + (isTalk ? "CharaTalk" : "イベント") + "が見つかりません");
    auto popup = object.get<UiPopupScript>();
    popup->onCloseEvent.add(
        {this, isTalk ? &DebugEventTalkPopup::StartCharaTalk : &DebugEventTalkPopup::StartEvent});
    popup->Close();
}

// DoEvent() refuses to play the tutorial's stories again: then only their texts are shown.
void DebugEventTalkPopup::StartEvent() {
    auto runner = EventManager::Instance();
    if (!runner->DoEvent(id, {}, true)) runner->DoEvent(id, {}, true, true);
}
void DebugEventTalkPopup::StartCharaTalk() { StoryPopups::CreateConversationPopup()->Init(id); }

void DebugEventTalkPopup::ShowError(const std::string& text) {
    txtError->text = text;
    txtError->object.show();
}
void DebugEventTalkPopup::HideError() { txtError->object.hide(); }
