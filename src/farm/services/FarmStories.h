#pragma once

#include "engine/base/Service.h"

// Stories that the farm sets off, by their groups. One that has been told isn't told again.
struct FarmStories {
    virtual ~FarmStories() = default;
    virtual void QueueEvent(int /*group*/) {}
    virtual void DoQueuedEvents() {}
    virtual void DoEvent(int /*group*/) {}
};
