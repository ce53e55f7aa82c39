#include "features/tutorial/TutorialArrow.h"

#include "engine/base/Fields.h"

COMPONENT(TutorialArrow, Component)
FIELDS(TutorialArrow, arrow, moveDistance)

void TutorialArrow::OnEnabled() {
    constexpr float SECONDS = 0.25f;
    float rest = arrow->position.y;
    bobbing = tween()
                  .to(arrow, &Object::position, onlyY(rest + moveDistance), SECONDS)
                  .ease(Ease::Linear)
                  .repeat(0, true);
}
void TutorialArrow::OnDisabled() {
    bobbing.jump(0);
    bobbing.stop();
}
