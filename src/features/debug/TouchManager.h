#pragma once

#include <array>

#include "core/SingletonComponent.h"
#include "engine/base/Func.h"

struct Contact;

// Follows up to 16 fingers, each in a place of its own, from its first frame to the one in which it leaves.
class TouchManager : public SingletonComponent<TouchManager> {
public:
    static constexpr int TOUCH_MAX = 16;
    enum class TouchPhase { BEGAN, MOVED, STATIONARY, ENDED, CANCELLED };
    struct Touch {
        int fingerId = -1;
        TouchPhase phase = TouchPhase::CANCELLED;
        Vec2 position, deltaPosition;  // on the screen
        bool isHeld() const { return fingerId >= 0; }
    };

    int GetTouchCount() const { return GetFingerIdArray().size(); }
    Touch GetTouch(int index = 0) const;  // a place; one that nobody holds where there is none
    Touch GetTouchFromFingerID(int fingerId) const;
    List<int> GetFingerIdArray() const;

    void OnCreated() override { CheckInstanceNull(); }
    void OnUpdate() override;

private:
    void Follow(const Contact& finger);
    std::array<Touch, TOUCH_MAX> touches;
};
