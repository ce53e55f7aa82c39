#pragma once

#include "engine/scene/Component.h"

// The crown on the menu page of players who have a course (a subscription). A touch explains their courses.
class SubscriptionPass : public Component {
public:
    Handle<Object> crown;

    void Refresh();
    void OnClickSubscriptionIconButton();

    void OnStarted() override { Refresh(); }
};
