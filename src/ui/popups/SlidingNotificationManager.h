#pragma once

#include "engine/scene/Component.h"

class UiSlidingNotification;

// Lets banners slide in over the main screen and out again, without disturbing the player. They have slots,
// one below the other: each takes the highest free one, or waits for one.
class SlidingNotificationManager : public Component {
public:
    static Handle<SlidingNotificationManager> Instance;

    float slideTime = 0.3f, showTime = 2;
    float waitTime = 0.5f;  // the shortest time from one banner to the next, in seconds
    int maxSlots = 3;
    float spacing = 20;
    Handle<Object> parent;
    Handle<UiSlidingNotification> slidingNotificationTemplate;

    void ShowNotification(const std::string& title, const std::string& body);

    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    struct SlidingNotificationData {
        std::string title, body;
    };
    void CreateSlots();
    void Slide(Handle<UiSlidingNotification> banner);
    Handle<UiSlidingNotification> FreeSlot() const;

    List<SlidingNotificationData> queue;
    List<Handle<UiSlidingNotification>> notifications;  // by slot; those at rest are hidden
    float currentWait = 0;
    float startX = 0;  // where banners wait, out of sight
};
