#pragma once

// Gives all running routines their steps: once a frame, and those that wait for the drawing after it.
struct Routines {
    static void step();
    static void stepAfterDrawing();
};
