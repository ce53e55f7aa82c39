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
    // Raised when the last open popup closes; onAllPopupClosed unless the template names another event.
    Ref<GameEvent> OnAllPopupClosedEvent;
    static int popupCount;  // those in sight, in all layers

    // `false` puts an open popup aside until its moment has come: it isn't drawn, counted or closed with the
    // others, and takes no touches and no keys.
    void SetInSight(bool value);
    bool IsInSight() const { return isInSight; }

    void SetTitle(const std::string& text);
    void SetBodyText(const std::string& text);
    virtual void Close();
    void BackClose();
    // Templates call one of these when the player taps beside the window. Both do nothing right after the
    // popup has opened, since that was the second tap of a double tap.
    void TapBeside();   // closes it
    void GoOnBeside();  // does what the back key does, for popups where that is more than closing
    void PlayCancelSe();
    void AddBackListener();
    void DisableBlockerClose();                   // a touch beside the window does nothing then
    bool IsClosing() const { return isClosing; }  // Close has been called
    bool IsClose() const { return isClose; }      // Close has called all listeners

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
