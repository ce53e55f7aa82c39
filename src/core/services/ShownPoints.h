#pragma once

#include "engine/base/Service.h"

// The points that the shop shows. Like the balances of the status bar, they rise when the icons arrive.
struct ShownPoints {
    virtual ~ShownPoints() = default;
    virtual int Points() const;
    virtual int RecyclePoints() const;
    virtual void AddPoints(int) {}
    virtual void AddRecyclePoints(int) {}
};
