#include "ui/popups/SlidingNotificationManager.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"
#include "ui/popups/UiSlidingNotification.h"

COMPONENT(SlidingNotificationManager, Component)
FIELDS(SlidingNotificationManager, slideTime, showTime, waitTime, maxSlots, spacing, parent,
       slidingNotificationTemplate)

Handle<SlidingNotificationManager> SlidingNotificationManager::Instance;

void SlidingNotificationManager::OnCreated() { Instance = this; }
void SlidingNotificationManager::OnDestroyed() {
    if (Instance == AnyHandle(this)) Instance = nullptr;
}

void SlidingNotificationManager::ShowNotification(const std::string& title, const std::string& body) {
    if (!notifications.size()) CreateSlots();
    queue.add({title, body});
    logInfo("Num notifications Queued: " + std::to_string(queue.size()));
}

void SlidingNotificationManager::CreateSlots() {
    const Object& original = slidingNotificationTemplate->object;
    startX = original.size.x;
    for (int i = 0; i < maxSlots; ++i) {
        auto banner = instantiate(slidingNotificationTemplate, parent, hidden);
        float y = original.position.y - float(i) * (original.size.y + spacing);
        banner->object.position = {startX, y};
        notifications.add(banner);
    }
}

Handle<UiSlidingNotification> SlidingNotificationManager::FreeSlot() const {
    for (auto& each : notifications)
        if (!each->object.shown()) return each;
    return nullptr;
}

void SlidingNotificationManager::OnUpdate() {
    if (currentWait > 0) currentWait -= frame.seconds;
    if (currentWait > 0 || !queue.size()) return;
    auto banner = FreeSlot();
    if (!banner) return;
    currentWait = waitTime;
    banner->SetText(queue[0].title, queue[0].body);
    queue.removeAt(0);
    Slide(banner);
}

void SlidingNotificationManager::Slide(Handle<UiSlidingNotification> banner) {
    Object& moved = banner->object;
    moved.show();
    tween()
        .to(moved, &Object::position, onlyX(0), slideTime)
        .ease(Ease::Linear)
        .wait(showTime)
        .to(moved, &Object::position, onlyX(startX), slideTime)
        .ease(Ease::Linear)
        .call({banner, [banner] { banner->object.hide(); }})
        .easeAll(Ease::OutCubic);
}
