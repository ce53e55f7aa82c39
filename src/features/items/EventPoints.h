#pragma once

#include "engine/base/Service.h"

struct ProductionItem;

// The points that a festival gives for what is made. Without a festival there are none.
struct EventPoints {
    struct Points {
        int count = 0;
        bool isRaised = false;  // by a bonus
    };
    virtual ~EventPoints() = default;
    virtual Points ForMaking(const ProductionItem&) const { return {}; }
};
