#pragma once

#include <string>

#include "engine/base/Event.h"

struct Device {
    std::string platform, model, language, version;
    bool development = false;
};
const Device& device();
bool keyPressed(const std::string& name);  // in this frame: "Backspace"
void openAddress(const std::string& url);  // in the browser
void setClipboard(const std::string& text);
extern Event<bool> onPause, onFocus;
extern Event<std::string> onDeepLink;
