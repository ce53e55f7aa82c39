#pragma once

#include <string>

// What the code that sends requests asks about the device.
struct Environment {
    virtual ~Environment() = default;
    virtual bool IsConnectedNetwork() const { return true; }
    virtual std::string GetAppVersion() const;
};
