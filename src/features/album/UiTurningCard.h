#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// A large card that stays upright for the player when the phone is held on its side. It glitters while it
// turns.
class UiTurningCard : public Component {
public:
    enum class Orientation { PORTRAIT, LANDSCAPE_L, LANDSCAPE_R };
    // The phone counts as held upright or on its side if tilt() is at least this large along that axis.
    static constexpr float THRESHOLD = 0.7f;
    float orientationChangeDelay = 1;  // seconds for which the phone must be held so before the card turns
    float turnSeconds = 1;             // for a quarter turn
    Handle<Object> glitter;
    Event<float> onTurn;  // the new angle, in degrees

    void SetUpright();  // without animation, before another card is shown

    void OnUpdate() override;

private:
    Orientation Held() const;
    void Turn();

    Orientation displayed = Orientation::PORTRAIT, target = Orientation::PORTRAIT;
    float heldSeconds = 0;
    Tween turning;
};
