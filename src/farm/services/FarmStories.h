#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Stories that the game sets off, by their groups. One that has been told isn't told again.
struct FarmStories {
    virtual ~FarmStories() = default;
    virtual void QueueEvent(int /*group*/) {}
    virtual void DoQueuedEvents() {}

    // Whether it begins. Only then does onFinished come, once it is over: whoever hears false goes on at
    // once.
    virtual bool DoEvent(int /*group*/, const Action<>& /*onFinished*/ = {}) { return false; }
};
