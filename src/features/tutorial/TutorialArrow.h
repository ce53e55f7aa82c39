#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// An arrow whose tip stands on something. It bobs for as long as it can be seen.
class TutorialArrow : public Component {
public:
    Handle<Object> arrow;  // what moves
    float moveDistance = -10;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Tween bobbing;
};
