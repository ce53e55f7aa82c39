#include "ui/popups/UiPopupScript.h"

#include <algorithm>
#include <utility>

#include "app/BackHandler.h"
#include "app/BackListener.h"
#include "core/GameEventHolder.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"
#include "engine/touch/TouchInput.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/buttons/ButtonType.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupOpening.h"

COMPONENT(UiPopupScript, Component)
FIELDS(UiPopupScript, titleTextArea, bodyTextArea, onCloseEvent, OnPopupCloseEvent, OnAllPopupClosedEvent)
HANDLERS(UiPopupScript, Close, BackClose, TapBeside, GoOnBeside)

int UiPopupScript::popupCount = 0;

void UiPopupScript::SetTitle(const std::string& text) { titleTextArea->text = text; }
void UiPopupScript::SetBodyText(const std::string& text) {
    bodyTextArea->text = text;
    bodyTextArea->object.show();
}

void UiPopupScript::OnCreated() {
    if (!OnAllPopupClosedEvent) OnAllPopupClosedEvent = findAsset<GameEvent>("onAllPopupClosed");
    AddBackListener();
}

// A template that has a back action of its own keeps only that one.
void UiPopupScript::AddBackListener() {
    auto back = object.get<BackListener>();
    if (back && !back->GetNumListeners()) back->AddListener({this, &UiPopupScript::BackClose});
}

void UiPopupScript::OnEnabled() {
    Count(!isWaiting);
    settling = tween().wait(POMUInputModule::DOUBLE_TAP_SECONDS);
    KeepBackKeyInOrder();
}

// Registers the listeners from this popup upwards anew, so that one that is shown again doesn't get the back
// key before those above it.
void UiPopupScript::KeepBackKeyInOrder() {
    auto handler = BackHandler::Instance();
    auto manager = object.above<PopupManager>();
    if (!handler || !manager) return;
    bool isReached = false;
    for (auto& popup : manager->object.all<UiPopupScript>()) {
        isReached |= popup.get() == this;
        auto back = popup->object.get<BackListener>();
        if (!isReached || !back || !back->enabled() || !popup->object.active()) continue;
        handler->UnregisterListener(back);
        handler->RegisterListener(back);
    }
}

void UiPopupScript::OnStarted() {
    if (auto holder = object.get<GameEventHolder>()) holder->RaiseEvent();
    if (isInSight) TouchInput::current().select(nullptr);  // ends the typing into a field behind it
}

void UiPopupScript::Close() {
    if (isClosing) return;
    isClosing = true;
    onCloseEvent.raise();
    if (OnPopupCloseEvent) OnPopupCloseEvent->Raise();
    UiPopupOpening::Close(object);
    isClose = true;
}

void UiPopupScript::TapBeside() {
    if (!settling.running()) BackClose();
}

void UiPopupScript::GoOnBeside() {
    if (settling.running()) return;
    PlayButtonSE(ButtonType::OK);
    object.get<BackListener>()->OnBackButton();
}

void UiPopupScript::BackClose() {
    Close();
    PlayCancelSe();
}

void UiPopupScript::PlayCancelSe() { PlayButtonSE(ButtonType::CANCEL); }

void UiPopupScript::OnDisabled() { Count(false); }

void UiPopupScript::SetInSight(bool value) {
    isWaiting = !value;
    object.get<Canvas>()->enable(value);
    object.get<BackListener>()->enable(value);
    if (value) TouchInput::current().select(nullptr);
    Count(value && enabled() && object.active());
}

void UiPopupScript::Count(bool isSeen) {
    if (std::exchange(isInSight, isSeen) == isSeen) return;
    popupCount = std::max(popupCount + (isSeen ? 1 : -1), 0);
    if (!popupCount) OnAllPopupClosedEvent->Raise();
}

void UiPopupScript::DisableBlockerClose() {
    auto blocker = object.find("Blocker");
    if (auto touchable = blocker ? blocker->get<Touchable>() : nullptr) touchable->click = {};
}
