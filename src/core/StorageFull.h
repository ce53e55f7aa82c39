#pragma once

#include "engine/base/Error.h"

// The device can't keep what must not get lost.
struct StorageFull : Error {
    using Error::Error;
};
