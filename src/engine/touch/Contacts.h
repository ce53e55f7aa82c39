#pragma once

#include <vector>

#include "engine/base/Vec2.h"

// A finger or mouse button as the platform reports it, in logical pixels.
struct Contact {
    int id = 0;
    Vec2 position;
    bool pressed = false, released = false;  // in this frame; both for a very short tap
    bool held = false;
};

// The fingers and mouse buttons in this frame. If a slow frame has piled up several events of one finger,
// the later ones wait for the next frame, so that no press is lost and each counts where it happened.
struct Contacts {
    static void read();
    static const std::vector<Contact>& fingers();
    static const std::vector<Contact>& buttons();  // of the mouse: left, right, middle; empty until used
    static Vec2 wheel();
    static bool focused();  // whether the window has the keyboard, which a phone's always has
};
