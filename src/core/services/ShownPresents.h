#pragma once

#include "engine/base/Service.h"

// The present boxes that the order page shows.
struct ShownPresents {
    virtual ~ShownPresents() = default;
    virtual int Presents() const { return 0; }
};
