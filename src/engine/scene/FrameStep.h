#pragma once

// What happens in a frame, in this order. The scene knows the calls of components, the routines and the
// tweens; whatever else belongs to a frame joins one of the steps and comes after what the scene does in it.
enum class FrameStep {
    Input,  // of the platform, and what pointers do
    Web,    // answers that have come
    Start,
    Update,
    Routines,
    Tweens,
    Animations,
    LateUpdate,
    Layout,
    Draw,
    EndOfFrame,  // routines that waited for the drawing
    Remove       // what was destroyed goes, and another scene may take over
};

// Makes `work` a part of every frame, as a static object in the file whose work it is:
//   static const EachFrame drawing(FrameStep::Draw, drawScene);
struct EachFrame {
    EachFrame(FrameStep step, void (*work)());
};
