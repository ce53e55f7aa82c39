#pragma once

// The steps of a frame, in this order. The scene calls components, routines and tweens; other modules add
// their work with EachFrame, and it runs after the scene's own in that step.
enum class FrameStep {
    Input,  // events of the platform, and pointers
    Web,    // finished web requests
    Start,
    Update,
    Routines,
    Tweens,
    Animations,
    LateUpdate,  // begins with the start of what was made meanwhile
    Layout,
    Draw,
    EndOfFrame,  // routines that waited for the drawing
    Remove       // destroyed objects are removed, and another scene may take over
};

// Makes `work` a part of every frame, as a static object in the file whose work it is:
//   static const EachFrame drawing(FrameStep::Draw, drawScene);
struct EachFrame {
    EachFrame(FrameStep step, void (*work)());
};
