#pragma once

#include <string>

#include "engine/base/Service.h"

// The platforms by the numbers that the server knows them by.
enum class Platform : int { Android = 1, iOS, Windows, Mac, Linux };

// The device that the game runs on.
struct DeviceInfo {
    virtual ~DeviceInfo() = default;
    virtual Platform OS() const { return Platform::Linux; }
    virtual std::string Model() const { return ""; }
    virtual std::string Language() const { return "en"; }  // "ja", "zh", "zh-TW" …
    virtual std::string AppVersion() const { return "1.0.0"; }
};
