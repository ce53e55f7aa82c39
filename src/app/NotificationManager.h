#pragma once

#include "core/SingletonComponent.h"
#include "engine/base/Map.h"

// Tells the player, while the game is out of sight, that something on the farm is ready. Features report the
// times at which their waits end, whenever these change. The device learns of them when the game goes out of
// sight or back to the title, and forgets them when the farm is there again. After two hours out of sight,
// the player logs in again.
class NotificationManager : public SingletonComponent<NotificationManager> {
public:
    enum class NotificationType : int {
        NONE,
        NORTIFICATION_TEST,
        PRESENT_COMPLETE,
        COMPLETE_PRODUCE,
        COMPLETE_COW_PRODUCTION,
        COMPLETE_CHICKEN_PRODUCTION,
        ARRIVED_SHIP_TOP,
        ARRIVED_SHIP_BOTTOM,
        SECRETBED_ACTION_RELOAD_1,
        SECRETBED_ACTION_RELOAD_2,
        SECRETBED_ACTION_RELOAD_3,
        SECRETBED_STEP_UP_1,
        SECRETBED_STEP_UP_2,
        SECRETBED_STEP_UP_3,
        LOGIN_BONUS
    };

    // Times are the game's, of CommonUtil::DeviceTime. They take the place of earlier ones; those less than a
    // minute ahead don't count.
    void ReserveNotification(NotificationType type, std::int64_t time);
    void ReserveNotification(NotificationType type, const List<std::int64_t>& times);
    void RemoveNotification(NotificationType type);
    static NotificationType GetSecretFlowerbedActionReloadNotificationType(int bed);  // 1 to 3
    static NotificationType GetSecretFlowerbedStepUpNotificationType(int bed);

    void SetNotification();       // hands all to the device
    void ClearNotification();     // the device forgets them
    void AllClearNotification();  // the device and this class forget them
    void OnChangePauseStateAtMainScene(bool pause);

    void OnCreated() override;

private:
    void DropPastTimes();
    void CheckSession();

    Map<NotificationType, List<std::int64_t>> reserveNortificationDict;
    std::int64_t pauseDate = 0;
    bool isPaused = false;
    bool isHandedOver = false;  // the device has them all, and nothing has changed since
};
