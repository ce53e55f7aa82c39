#pragma once

#include <string>

#include "engine/base/Event.h"

// The machine that the game runs on, and this build of the game.
struct Device {
    std::string platform;  // Linux, Windows, macOS, Android or iOS
    std::string model, system;
    std::string language;  // ja, en or zh_tw
    std::string version;   // of the game
    bool development = false;
};
const Device& device();

bool keyPressed(const std::string& name);  // went down in this frame: "Backspace", "Left"
bool keyHeld(const std::string& name);
void openAddress(const std::string& url);  // in the browser; http and https only
void setClipboard(const std::string& text);
void quit();  // after this frame

extern Event<bool> onPause;  // true: the game goes to the background or ends; save what must not be lost
extern Event<bool> onFocus;  // whether the game's window has the keyboard
extern Event<std::string> onDeepLink;  // with the address that the game was opened with
