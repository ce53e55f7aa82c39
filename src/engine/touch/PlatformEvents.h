#pragma once

#include <SDL_events.h>

#include <vector>

// What happened to the window, the pointers and the keyboard since the last frame, in order. Code that
// reacts to some of them looks through `all` once a frame.
struct PlatformEvents {
    static void collect();
    static const std::vector<SDL_Event>& all();
    // Makes something happen in the next frame, such as a robot's tap. This goes past SDL, since newer ones
    // crash when text is pushed into their queue.
    static void add(const SDL_Event& event);
    static bool held(SDL_Keycode key);
};
