#pragma once

#include "app/services/PlatformNotifications.h"
#include "core/SingletonComponent.h"
#include "engine/scene/Tween.h"

class Text;

// A desktop has no notifications of its own that wait while the game is away. So the game itself shows them,
// as a card that slides down from the window's upper edge; a touch sends it back.
class DesktopNotifications : public SingletonComponent<DesktopNotifications> {
public:
    Handle<Object> card;
    Handle<Text> title, body;
    float slideTime = 0.3f, showTime = 6;

    void Schedule(const NotificationData& data) { waiting.add(data); }
    void CancelAll();
    void Close();

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Show(const NotificationData& data);
    void Slide(bool in);

    List<NotificationData> waiting;
    Tween sliding;
    float remaining = 0;  // seconds until the card slides out again; 0 or less: none is shown
};
