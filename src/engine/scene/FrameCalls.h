#pragma once

class Component;

// The calls that components get in each frame. Only those that override one are listed for it; the ones made
// first are called first.
struct FrameCalls {
    static void add(Component& component);  // it has become active
    static void start();
    static void update();
    static void lateUpdate();
    static void removeGone();
};
