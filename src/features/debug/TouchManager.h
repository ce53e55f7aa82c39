#pragma once

#include <array>

#include "core/SingletonComponent.h"
#include "engine/base/Func.h"

struct Contact;

// Tracks up to 16 fingers. Each keeps its slot in `touches` from the frame in which it touches the screen to
// the one in which it leaves.
class TouchManager : public SingletonComponent<TouchManager> {
public:
    static constexpr int TOUCH_MAX = 16;
    enum class TouchPhase { BEGAN, MOVED, STATIONARY, ENDED, CANCELLED };  // CANCELLED: the slot is free
    struct Touch {
        int fingerId = -1;
        TouchPhase phase = TouchPhase::CANCELLED;
        Vec2 position, deltaPosition;  // in logical pixels of the screen
        bool isHeld() const { return fingerId >= 0; }
    };

    int GetTouchCount() const { return GetFingerIdArray().size(); }
    Touch GetTouch(int index = 0) const;  // by slot; if that is free or doesn't exist, isHeld() is false
    Touch GetTouchFromFingerID(int fingerId) const;
    List<int> GetFingerIdArray() const;

    void OnCreated() override { CheckInstanceNull(); }
    void OnUpdate() override;

private:
    void Follow(const Contact& finger);
    std::array<Touch, TOUCH_MAX> touches;
};
