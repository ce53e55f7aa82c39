#include "ui/lists/ScrollRectSeeker.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"

COMPONENT(ScrollRectSeeker, Component)
FIELDS(ScrollRectSeeker, speed)

void ScrollRectSeeker::StartSeeking(float distance) {
    auto scroll = object.get<ScrollView>();
    if (!seeking) {
        preInertia = scroll->inertia;
        preMovementType = scroll->edge;
    }
    seeking = true;
    distanceToSeek = distance;
    scroll->stop();
    scroll->edge = ScrollView::Edge::Free;
    scroll->inertia = false;
}

void ScrollRectSeeker::OnUpdate() {
    if (!seeking) return;
    if (distanceToSeek == 0) return End();
    float most = speed * frame.seconds, step = std::clamp(distanceToSeek, -most, most);
    distanceToSeek -= step;
    object.get<ScrollView>()->content->position.y += step;
}

void ScrollRectSeeker::OnDisabled() {
    if (seeking) End();
}

void ScrollRectSeeker::End() {
    auto scroll = object.get<ScrollView>();
    scroll->stop();
    scroll->inertia = preInertia;
    scroll->edge = preMovementType;
    seeking = false;
}
