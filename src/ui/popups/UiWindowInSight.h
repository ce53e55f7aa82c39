#pragma once

#include "engine/scene/Component.h"

// Keeps what stands out over a window's upper edge on the screen, such as a character or the title: if that
// would be cut off, the window stands lower, as far as there is room. Its lower edge cuts no buttons of the
// page in half: it stands above them, or covers them.
class UiWindowInSight : public Component {
public:
    List<Handle<Object>> above;  // what may stand out over the upper edge

    void OnStarted() override;
    void OnLateUpdate() override;

private:
    float HighestPart() const;
    // How far to move up, with so much room above and below; negative: down.
    static float WayUp(float above, float below);
    Vec2 placedFor;       // the window's size when it was last placed
    float watching = 0;   // seconds for which it still measures, as a character may be jumping up
    float standsOut = 0;  // the highest part, seen from the window's pivot
    float raised = 0;
};
