#pragma once

#include "engine/base/Service.h"

// Visits to other players' farms. Whoever follows somebody there makes the lists of users start anew.
class FarmVisits {
public:
    virtual ~FarmVisits() = default;
    bool isAddFollow = false;
};
