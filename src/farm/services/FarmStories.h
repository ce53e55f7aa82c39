#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Stories that the game sets off, by their groups. One that has been told isn't told again.
struct FarmStories {
    virtual ~FarmStories() = default;
    virtual void QueueEvent(int /*group*/) {}
    virtual void DoQueuedEvents() {}

    // Returns whether the story begins. Only then is `onFinished` called, at its end.
    virtual bool DoEvent(int /*group*/, const Action<>& /*onFinished*/ = {}) { return false; }
};
