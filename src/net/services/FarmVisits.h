#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// State of the visits to other players' farms.
class FarmVisits {
public:
    virtual ~FarmVisits() = default;
    // On a visit: goes home first, calls `next` there, and answers true. At home it does nothing: false.
    virtual bool LeaveFor(const Action<>& /*next*/) { return false; }

    bool isAddFollow = false;        // the player follows somebody new: lists of users begin anew
    bool isRecommendedFarm = false;  // a recommended farm is shown, whose harbour takes no touches
};
