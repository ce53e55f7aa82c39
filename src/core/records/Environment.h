#pragma once

#include <string>

// What requests ask about the device.
struct Environment {
    virtual ~Environment() = default;
    virtual bool IsConnectedNetwork() const { return true; }
    virtual std::string GetAppVersion() const;
};
