#pragma once

#include <string>

#include "engine/base/Vec2.h"

// What the robot does to the window: the platform's own events, in logical pixels.
struct Hand {
    static void moveMouse(Vec2 to);
    static void pressMouse(Vec2 at, bool down);
    static void turnWheel(float steps);             // above 0: away from the person
    static void pressKey(const std::string& name);  // and lets it go; throws Error if there is no such key
    static void type(const std::string& text);
};
