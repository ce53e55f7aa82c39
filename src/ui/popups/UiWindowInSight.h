#pragma once

#include "engine/scene/Component.h"

// Whoever looks over a window's upper edge stays on the screen, and so does its title: where they would be
// cut off, the window stands lower, as far as there is room. Its lower edge cuts no buttons of the page in
// half: it stands above them, or covers them.
class UiWindowInSight : public Component {
public:
    List<Handle<Object>> above;  // what may stand out there

    void OnLateUpdate() override;

private:
    float HighestPart() const;
    static float WayUp(float above, float below);  // with so much room there; negative: down
    Vec2 placedFor;                                // the window's size then
    float watching = 0;                            // so many seconds more, as somebody may just be jumping up
    float standsOut = 0;                           // as far above the window's pivot
    float raised = 0;
};
