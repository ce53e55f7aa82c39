#include "ui/popups/UiWindowInSight.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/AutoLayout.h"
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

// Lays the window out, or it would get its size after it has been placed, and jump in the next frame.
void UiWindowInSight::OnStarted() {
    if (auto layout = object.get<AutoLayout>(); layout && layout->enabled()) layout->layout();
}

void UiWindowInSight::OnLateUpdate() {
    constexpr float A_JUMP = 0.3f;
    Rect own = object.rect();
    if (own.size != placedFor) {
        placedFor = own.size;
        watching = A_JUMP;
        standsOut = 0;
    }
    if (watching <= 0) return;
    watching -= frame.seconds;
    standsOut = std::max(standsOut, HighestPart());
    Rect screen = object.parent()->rect();
    float y = object.local().y - raised;
    float now = WayUp(screen.max().y - (y + standsOut), y + own.min.y - screen.min.y);
    object.position.y += now - raised;
    raised = now;
}

float UiWindowInSight::WayUp(float above, float below) {
    constexpr float GAP = 8;
    constexpr float PAGE_BUTTONS = 166, THEIR_PICTURES = 120;  // their heights above the screen's lower edge
    float up = std::min(std::max(PAGE_BUTTONS - below, 0.f), above - GAP);
    return below + up < THEIR_PICTURES ? std::min(GAP - below, 0.f) : up;
}
