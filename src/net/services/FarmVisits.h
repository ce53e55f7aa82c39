#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Visits to other players' farms. Whoever follows somebody there makes the lists of users start anew.
class FarmVisits {
public:
    virtual ~FarmVisits() = default;
    // Whoever is on a visit goes home first, and does it there. False at home, where nothing happens.
    virtual bool LeaveFor(const Action<>& /*next*/) { return false; }

    bool isAddFollow = false;
    bool isRecommendedFarm = false;  // one of those to leaf through is shown: nothing there takes touches
};
