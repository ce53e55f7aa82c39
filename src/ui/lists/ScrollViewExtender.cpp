#include "ui/lists/ScrollViewExtender.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "ui/lists/ScrollHeader.h"
#include "ui/lists/ScrollRectEx.h"

COMPONENT(ScrollViewExtender, Component)
FIELDS(ScrollViewExtender, maxExtension, header, limitExtensionByContent)

void ScrollViewExtender::OnCreated() {
    maxExtension = std::max(maxExtension, 0.f);
    scrollRect = object.get<ScrollRectEx>();
    scrollRect->SetPostStepAction({this, &ScrollViewExtender::Step});
}

float ScrollViewExtender::minHeight() {
    if (smallest < 0) smallest = object.rect().size.y;
    return smallest;
}

void ScrollViewExtender::SetHeight(float height) {
    Vec2 size = object.rect().size;
    if (size.y == height) return;
    extension = height - minHeight();
    object.resize({size.x, height});
    scrollRect->content->position = {};
    if (height == minHeight()) scrollRect->velocity = {};
    if (header) header->SetOffset(extension);
}

void ScrollViewExtender::Step() {
    float seconds = frame.realSeconds;
    if (seconds <= 0) return;
    bool wasDragging = dragging;
    dragging = scrollRect->dragging();
    float y = scrollRect->content->position.y, before = object.rect().size.y, speed = scrollRect->velocity.y;
    if (dragging) speed = std::lerp(prevVel, (y - prevContentPos) / seconds, std::min(seconds * 10, 1.f));

    float limit = maxExtension;
    if (limitExtensionByContent)
        limit = std::clamp(scrollRect->content->rect().size.y - minHeight(), 0.f, maxExtension);
    SetHeight(std::clamp(before + y, minHeight(), minHeight() + limit));

    // The glide after a drag keeps the finger's speed, also while it changes the view's height instead of
    // moving the content.
    float kept = prevVel * std::pow(scrollRect->deceleration, seconds);
    if (kept < 0 && speed == 0 && !dragging && before > minHeight())
        scrollRect->velocity.y = speed = kept;
    else if (wasDragging && !dragging)
        scrollRect->velocity.y = prevVel;
    prevContentPos = y;
    prevVel = speed;
}
