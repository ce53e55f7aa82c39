#include "features/tutorial/TutorialGuide.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Image.h"

COMPONENT(TutorialGuide, Component)
FIELDS(TutorialGuide, itemIcon, glow, duration, loopDelayTime)

void TutorialGuide::Init(const Ref<Sprite>& item) {
    itemIcon->sprite = item;
    itemIcon->object.show(bool(item));
    glow->show(bool(item));
}

Routine TutorialGuide::Move() {
    for (;;) {
        for (double begin = frame.time; frame.time < begin + loopDelayTime; co_await nextFrame()) StandAt(0);
        float legs = float(way.size() - 1);
        moving = tween()
                     .run(this, duration * legs, [this, legs](float part) { StandAt(part * legs); })
                     .ease(Ease::Linear);
        co_await moving;
        for (double begin = frame.time; frame.time < begin + loopDelayTime; co_await nextFrame())
            StandAt(legs);
    }
}

// Moves the hand to a point of its way: a `leg` of 1.5 is half way from the second place to the third. The
// hand slows down near each place.
void TutorialGuide::StandAt(float leg) {
    if (!way.size()) return;
    int from = std::clamp(int(leg), 0, way.size() - 1), to = std::min(from + 1, way.size() - 1);
    float part = eased(Ease::InOutQuad, std::clamp(leg - float(from), 0.f, 1.f));
    object.moveWorld(way[from] + (way[to] - way[from]) * part);
}
