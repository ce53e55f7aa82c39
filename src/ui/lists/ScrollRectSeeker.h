#pragma once

#include "engine/touch/ScrollView.h"

// Scrolls the view on its object by a distance, a little at a time, also past its edges.
class ScrollRectSeeker : public Component {
public:
    float speed = 1000;  // units a second
    void StartSeeking(float distance);
    void OnUpdate() override;
    void OnDisabled() override;

private:
    void End();
    float distanceToSeek = 0;
    bool seeking = false, preInertia = true;
    ScrollView::Edge preMovementType = ScrollView::Edge::Elastic;
};
