#pragma once

#include "core/tables/BaseHolder.h"

// One wording of a notification. Its words are the text "local_notification_text_" + type + "_" + variation.
struct RandomNotification {
    int id = 0;
    int type = 0;
    int variation = 0;
    bool requires_hazmo = false;  // only while Hazelmote is on the farm
};

class RandomNotificationHolder : public BaseHolder<RandomNotificationHolder, RandomNotification> {
public:
    int GetRandomVariation(int type) const;  // 0 when none may be used

private:
    void AfterLoadProcess() override;
    RowGroups<RandomNotification> types;
};
