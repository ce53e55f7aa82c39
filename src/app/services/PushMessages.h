#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Map.h"
#include "engine/base/Service.h"

// Messages that reach the device from outside. Without such a service the question whether it works is never
// answered.
struct PushMessages {
    static constexpr int AVAILABLE = 0;

    virtual ~PushMessages() = default;
    virtual void EnableTokenRegistration() {}
    virtual void CheckDependencies(const Action<int>& /*onStatus*/) {}

    Event<std::string> onToken;
    Event<std::string, Map<std::string, std::string>> onMessage;  // its sender and data
};
