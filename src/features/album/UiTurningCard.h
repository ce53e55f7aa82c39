#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// A large card that turns with the phone, so that it can be looked at from the side. It glitters meanwhile.
class UiTurningCard : public Component {
public:
    enum class Orientation { PORTRAIT, LANDSCAPE_L, LANDSCAPE_R };
    static constexpr float THRESHOLD = 0.7f;  // so far the phone must be tilted
    float orientationChangeDelay = 1;         // for so many seconds
    float turnSeconds = 1;                    // for a quarter
    Handle<Object> glitter;
    Event<float> onTurn;  // to which angle

    void SetUpright();  // at once, for the next card

    void OnUpdate() override;

private:
    Orientation Held() const;
    void Turn();

    Orientation displayed = Orientation::PORTRAIT, target = Orientation::PORTRAIT;
    float heldSeconds = 0;
    Tween turning;
};
