#pragma once

#include "engine/scene/Component.h"

// The crown of those who have a course; a touch tells what it brings.
class SubscriptionPass : public Component {
public:
    Handle<Object> crown;

    void Refresh();
    void OnClickSubscriptionIconButton();

    void OnStarted() override { Refresh(); }
};
