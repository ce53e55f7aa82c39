#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Map.h"
#include "engine/base/Service.h"

// Push messages. Without a service for them, CheckDependencies never calls back.
struct PushMessages {
    static constexpr int AVAILABLE = 0;

    virtual ~PushMessages() = default;
    virtual void EnableTokenRegistration() {}
    virtual void CheckDependencies(const Action<int>& /*onStatus*/) {}

    Event<std::string> onToken;
    Event<std::string, Map<std::string, std::string>> onMessage;  // its sender and data
};
