#pragma once

class Component;

// Makes the callbacks OnStarted, OnUpdate and OnLateUpdate, in the order in which the components were made.
// For each, it keeps a list of the active components that need it.
struct FrameCalls {
    static void add(Component& component);  // to be called when it becomes active
    static void start();
    static void update();
    static void lateUpdate();
    static void removeGone();
};
