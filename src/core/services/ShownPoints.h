#pragma once

#include "engine/base/Service.h"

// The points that the shop shows; like the status bar, it lags behind for as long as icons fly.
struct ShownPoints {
    virtual ~ShownPoints() = default;
    virtual int Points() const;
    virtual int RecyclePoints() const;
    virtual void AddPoints(int) {}
    virtual void AddRecyclePoints(int) {}
};
