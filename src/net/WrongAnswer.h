#pragma once

#include "engine/base/Error.h"

// Thrown when an answer belongs to another request. The call then fails like one whose answer can't be read.
struct WrongAnswer : Error {
    using Error::Error;
};
