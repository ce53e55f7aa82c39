#pragma once

#include "engine/base/Action.h"
#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "engine/touch/Pointer.h"
#include "farm/grid/Cell.h"

class Camera;
class PointerDataController;

// Moves the farm's camera: one finger pans it, and it glides on when it is let go; two fingers or the wheel
// zoom. While something is dragged over the farm, it scrolls near the edges of the screen. The middle of
// the view stays on land or close to the shore.
class FarmCameraController : public Component {
public:
    float defaultCameraScale = 160;  // the first view, in percent of the closest one; more shows more
    float maxCameraScale = 100;      // the farthest view allowed, in percent of the whole farm
    Handle<Camera> farmCamera;
    Handle<PointerDataController> pointers;
    Event<> onScrolled;  // what is dragged should follow the finger again

    void SetCameraMoveEnable(bool enable) { canMove = enable; }  // for this drag
    void SetIsDecoDrag(bool isDragging) { isDecoDrag = isDragging; }
    Vec2 ScreenToWorldPosition(Vec2 screen) const;
    Vec2 GetCameraPosition() const;
    void SetCameraPosition(Cell to);
    void CameraMoveStart(Cell to, const Action<>& onEnd);  // takes a second
    // Moves just as far as needed for `world` to lie in this part of the screen. False if it stays.
    bool ShowInside(Rect part, Vec2 world);
    bool IsMoving() const { return moving.running(); }  // by itself, not by a finger
    void FarmCameraScaling(float amount);               // logical pixels that the fingers moved apart
    // Scrolls the farm if the finger is near an edge. Call it in each frame of a drag; for decos,
    // SetIsDecoDrag is enough.
    void MoveCameraScrollArea(Vec2 finger);
    void SetCameraEnabled(bool enabled);
    bool GetCameraEnabled() const;

    void OnPointerDown(Pointer& pointer);
    void OnDrag(Pointer& pointer);
    void OnPointerUp(Pointer& pointer);
    void OnScroll(Pointer& pointer);  // the mouse's wheel

    void OnCreated() override;
    void OnUpdate() override;

private:
    float UnitsPerPixel() const;
    float FingerDistance() const;
    void MoveBy(Vec2 way);
    void Pan(Vec2 fingerWay);
    Routine RememberStep(Vec2 step);
    Routine ScreenInertiaMove(Vec2 step);

    bool canMove = true, isDecoDrag = false;
    Vec2 scrollBy;             // how far the edges scroll the farm in this frame
    Vec2 lastStep;             // of the pan: the glide goes on with it
    double lastStepAt = 0;     // when the finger last moved
    float fingerDistance = 0;  // at the last step of a pinch
    float restAfterPinch = 0;  // seconds in which the finger that stays doesn't pan
    Routine gliding;
    Tween moving;
};
