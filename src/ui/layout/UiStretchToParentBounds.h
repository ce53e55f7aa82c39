#pragma once

#include <limits>

#include "engine/scene/Component.h"

// Grows and shrinks with its parent, in the proportion that the two were designed with.
class UiStretchToParentBounds : public Component {
public:
    enum class Mode { STRETCH_TO_WIDTH, STRETCH_TO_HEIGHT, STRETCH_ALL } mode = Mode::STRETCH_TO_WIDTH;
    bool adjustByScale = false;  // changes the scale instead of the size
    bool maintainAspect = false;
    Vec2 minScale, maxScale{std::numeric_limits<float>::max(), std::numeric_limits<float>::max()};
    float parentWidth = 0, parentHeight = 0, origWidth = 0, origHeight = 0;  // as designed

    void OnStarted() override;
    void OnUpdate() override { Follow(); }

private:
    void Follow();
    Vec2 CalcSize(Vec2 parent) const;
    Vec2 designed, ratioToParent, followed;
};
