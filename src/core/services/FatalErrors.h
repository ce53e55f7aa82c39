#pragma once

#include <string>

#include "engine/base/Service.h"

// What the app does when something went wrong that nobody had foreseen.
struct FatalErrors {
    virtual ~FatalErrors() = default;
    virtual void OnFatalError(const std::string& /*text*/) {}
};
