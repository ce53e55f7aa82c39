#pragma once

// Resumes all running routines: `step` once a frame, `stepAfterDrawing` those that wait for its end.
struct Routines {
    static void step();
    static void stepAfterDrawing();
};
