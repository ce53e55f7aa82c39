#include "features/album/UiTurningCard.h"

#include <cmath>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/system/Tilt.h"

COMPONENT(UiTurningCard, Component)
FIELDS(UiTurningCard, orientationChangeDelay, turnSeconds, glitter)

UiTurningCard::Orientation UiTurningCard::Held() const {
    Vec2 down = tilt();
    if (std::abs(down.x) >= THRESHOLD)
        return down.x > 0 ? Orientation::LANDSCAPE_R : Orientation::LANDSCAPE_L;
    return std::abs(down.y) >= THRESHOLD ? Orientation::PORTRAIT : target;
}

void UiTurningCard::OnUpdate() {
    Orientation held = Held();
    if (held != target) heldSeconds = 0;
    target = held;
    heldSeconds += frame.seconds;
    if (target != displayed && heldSeconds >= orientationChangeDelay && !turning.running()) Turn();
}

void UiTurningCard::Turn() {
    bool isHalf = displayed != Orientation::PORTRAIT && target != Orientation::PORTRAIT;
    float angle = target == Orientation::LANDSCAPE_R ? 90 : target == Orientation::LANDSCAPE_L ? -90 : 0;
    // At full size, the tape of a lying card would stick out of the screen.
    float size = target == Orientation::PORTRAIT ? 1 : 0.94f;
    float duration = isHalf ? 2 * turnSeconds : turnSeconds;
    displayed = target;
    glitter->show();
    turning = tween()
                  .to(object, &Object::angle, angle, duration)
                  .ease(Ease::OutCubic)
                  .with(object, &Object::scale, {size, size}, duration)
                  .ease(Ease::OutCubic)
                  .wait(turnSeconds)
                  .call({this, [this] { glitter->hide(); }});
    onTurn.raise(angle);
}

void UiTurningCard::SetUpright() {
    turning.stop();
    displayed = target = Orientation::PORTRAIT;
    heldSeconds = 0;
    object.angle = 0;
    object.scale = {1, 1};
    glitter->hide();
    onTurn.raise(0);
}
