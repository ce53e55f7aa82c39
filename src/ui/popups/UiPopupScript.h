#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Text;

// What every popup has: its texts, its way to close, and the events around it. The component of its own kind
// sits beside it on the same object and drives it.
class UiPopupScript : public Component {
public:
    Handle<Text> titleTextArea, bodyTextArea;
    Event<> onCloseEvent;
    Ref<GameEvent> OnPopupCloseEvent;
    Ref<GameEvent> OnAllPopupClosedEvent;  // raised by the last one; mostly onAllPopupClosed
    static int popupCount;                 // those in sight, in all layers

    // One that waits for its moment has opened, but everything goes on without it: it isn't drawn, counted or
    // closed with the others, and leaves touches, the keyboard and the back key to them.
    void SetInSight(bool value);
    bool IsInSight() const { return isInSight; }

    void SetTitle(const std::string& text);
    void SetBodyText(const std::string& text);
    virtual void Close();
    void BackClose();
    void TapBeside();   // closes it, unless that is the second tap of those that opened it
    void GoOnBeside();  // does what the back key does, where a popup has its own way to go on
    void PlayCancelSe();
    void AddBackListener();
    void DisableBlockerClose();  // a touch beside the window does nothing then
    bool IsClose() const { return isClose; }
    bool IsClosing() const { return isClosing; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    void Count(bool isSeen);
    void KeepBackKeyInOrder();
    Tween settling;
    bool isClose = false, isClosing = false, isWaiting = false, isInSight = false;
};
