#pragma once

#include "engine/base/Error.h"

// Thrown when the device can't store what must not get lost, mostly since its disk is full.
struct StorageFull : Error {
    using Error::Error;
};
