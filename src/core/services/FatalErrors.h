#pragma once

#include <string>

#include "engine/base/Service.h"

// What the app does after an uncaught exception.
struct FatalErrors {
    virtual ~FatalErrors() = default;
    virtual void OnFatalError(const std::string& /*text*/) {}
};
