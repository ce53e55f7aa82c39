#pragma once

#include <SDL_events.h>

#include <vector>

// What happened to the window, the pointers and the keyboard since the last frame, in order. Code that
// reacts to some of them looks through `all` once a frame.
struct PlatformEvents {
    static void collect();
    static const std::vector<SDL_Event>& all();
    static bool held(SDL_Keycode key);
};
