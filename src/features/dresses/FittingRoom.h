#pragma once

#include <string>

#include "engine/base/Vec2.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class CharacterFigure;

// Shows how a dress looks: the character that it is made for turns around in it, before a mirror that always
// shows the other side.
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
