#pragma once

// Where a character turns. Forward it faces the viewer; left and right are its own.
enum class MoveDirection {
    ForwardRight,   // down to the left on the screen
    ForwardLeft,    // down to the right
    BackwardRight,  // up to the right
    BackwardLeft    // up to the left
};
inline bool IsBackward(MoveDirection direction) { return direction >= MoveDirection::BackwardRight; }
// Turned to the viewer, on the same side of the screen.
inline MoveDirection ForwardOf(MoveDirection direction) {
    return direction == MoveDirection::ForwardLeft || direction == MoveDirection::BackwardRight
               ? MoveDirection::ForwardLeft
               : MoveDirection::ForwardRight;
}
