#pragma once

#include "engine/base/Service.h"

// Visits to other players' farms. Whoever follows somebody there makes the lists of users start anew.
class FarmVisits {
public:
    virtual ~FarmVisits() = default;
    bool isAddFollow = false;
    bool isRecommendedFarm = false;  // one of those to leaf through is shown: nothing there takes touches
};
