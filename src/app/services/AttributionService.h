#pragma once

#include <string>

#include "engine/base/Map.h"
#include "engine/base/Service.h"

// The outside service that ties installs to campaigns. Where there is none, nothing is sent.
struct AttributionService {
    virtual ~AttributionService() = default;
    virtual void SendEvent(const std::string& /*name*/, const Map<std::string, std::string>& /*values*/) {}
    virtual std::string Version() const { return "none"; }
};
