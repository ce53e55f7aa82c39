#pragma once

#include "engine/base/Error.h"

// What has come answers another question, as if none had come.
struct WrongAnswer : Error {
    using Error::Error;
};
