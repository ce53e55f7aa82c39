#include "ui/popups/UiWindowInSight.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Drawing.h"

COMPONENT(UiWindowInSight, Component)
FIELDS(UiWindowInSight, above)

float UiWindowInSight::HighestPart() const {
    float highest = object.rect().max().y;
    Affine toWindow = object.toWorld().inverse();
    for (const Handle<Object>& each : above)
        for (const Handle<Drawing>& part : each->all<Drawing>())
            if (part->object.active())
                highest =
                    std::max(highest, (toWindow * part->object.toWorld()).around(part->extent()).max().y);
    return highest;
}

void UiWindowInSight::OnLateUpdate() {
    constexpr float GAP = 8, SLIT = 40, A_JUMP = 0.3f;
    Rect own = object.rect();
    if (own.size != placedFor) placedFor = own.size, watching = A_JUMP, standsOut = 0;
    if (watching <= 0) return;
    watching -= frame.seconds;
    standsOut = std::max(standsOut, HighestPart());
    Rect screen = object.parent()->rect();
    float y = object.local().y + lower;
    float tooHigh = y + standsOut + GAP - screen.max().y, room = y + own.min.y - GAP - screen.min.y;
    if (room < SLIT) tooHigh = room;  // rather than a strip of what lies below it
    float now = std::clamp(tooHigh, 0.f, std::max(room, 0.f));
    object.position.y -= now - lower;
    lower = now;
}
