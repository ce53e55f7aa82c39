#include "ui/popups/UiPopupScript.h"

#include "app/BackListener.h"
#include "core/GameEventHolder.h"
#include "engine/draw/Text.h"
#include "engine/touch/TouchInput.h"
#include "ui/buttons/ButtonType.h"

COMPONENT(UiPopupScript, Component)
FIELDS(UiPopupScript, titleTextArea, bodyTextArea, onCloseEvent, OnPopupCloseEvent, OnAllPopupClosedEvent)
HANDLERS(UiPopupScript, Close, BackClose)

int UiPopupScript::popupCount = 0;

void UiPopupScript::SetTitle(const std::string& text) { titleTextArea->text = text; }
void UiPopupScript::SetBodyText(const std::string& text) {
    bodyTextArea->text = text;
    bodyTextArea->object.show();
}

void UiPopupScript::OnCreated() { AddBackListener(); }

// A template that has a back action of its own keeps only that one.
void UiPopupScript::AddBackListener() {
    auto back = object.get<BackListener>();
    if (back && !back->GetNumListeners()) back->AddListener({this, &UiPopupScript::BackClose});
}

void UiPopupScript::OnEnabled() { ++popupCount; }

void UiPopupScript::OnStarted() {
    if (auto holder = object.get<GameEventHolder>()) holder->RaiseEvent();
    TouchInput::current().select(nullptr);
}

void UiPopupScript::Close() {
    if (isClosing) return;
    isClosing = true;
    onCloseEvent.raise();
    if (OnPopupCloseEvent) OnPopupCloseEvent->Raise();
    destroy(object);
    isClose = true;
}

void UiPopupScript::BackClose() {
    Close();
    PlayCancelSe();
}

void UiPopupScript::PlayCancelSe() { PlayButtonSE(ButtonType::CANCEL); }

void UiPopupScript::OnDisabled() {
    if (--popupCount > 0) return;
    popupCount = 0;
    if (OnAllPopupClosedEvent) OnAllPopupClosedEvent->Raise();
}

void UiPopupScript::DisableBlockerClose() {
    auto blocker = object.find("Blocker");
    if (auto touchable = blocker ? blocker->get<Touchable>() : nullptr) touchable->click = {};
}
