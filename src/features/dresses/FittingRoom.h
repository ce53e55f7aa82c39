#pragma once

#include <string>

#include "engine/base/Vec2.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class CharacterFigure;

// Here a dress is tried on. Whoever it is made for turns around in it; the mirror always shows the other
// side.
class FittingRoom : public Component {
public:
    Handle<CharacterFigure> who, reflection;
    void TryOn(int charaDressId);

    void OnCreated() override;

private:
    void Show(bool fromFront, const std::string& clip);
    Routine TurnAround();
    Routine turning;
    Vec2 usualScale;
};
