#pragma once

#include "engine/base/Vec2.h"
#include "engine/scene/Object.h"
#include "engine/touch/RestingFinger.h"

// The points on the way between two places, without `from` and with `to`, so close together that a quick
// finger misses nothing.
List<Vec2> pointsBetween(Vec2 from, Vec2 to);

// One finger (0 and up) or mouse button (-1 to -3). A finger keeps its pointer from press to release, a
// mouse button for good. Positions are those of the screen: logical pixels, (0, 0) bottom left.
struct Pointer {
    int id = 0;
    int clicks = 0;  // quick presses of the same object
    Vec2 position{}, delta{}, pressedAt{};
    Vec2 scroll{};  // of the wheel, in this frame

    Handle<Object> over{};         // the topmost object under it, or the button beside it that it means
    RestingFinger resting{};       // finds `over` as long as the pointer stays where it was pressed
    Handle<Object> pressed{};      // what took the press
    bool isPressHeard = false;     // `pressed` was sent Touchable::Down
    Handle<Object> hit{};          // what was `over` at the press, whichever object took it
    Handle<Object> lastPressed{};  // what took the latest press, also after its end
    Handle<Object> dragged{};      // what takes the drag, or would take one
    bool dragging = false;
    bool mayClick = false;          // false: letting go doesn't click anything
    bool waitsForThreshold = true;  // a drag begins only after TouchInput::dragThreshold

    // The objects that were sent Touchable::Enter: the one under the pointer, then all above it in the tree.
    List<Handle<Object>> entered;
    double pressedTime = -1;

    List<Vec2> passed() const { return pointsBetween(position - delta, position); }  // in this frame
};

// Fingers on the screen in this frame, with those that have just left. A held left mouse button counts as
// one.
int touchCount();
double secondsUntouched();  // since the last touch
