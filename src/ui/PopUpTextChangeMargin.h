#pragma once

#include "engine/scene/Component.h"

class Text;

// A text whose margins are set together with those of others.
class PopUpTextChangeMargin : public Component {
public:
    Handle<Text> uiText;
    void ChangeMargin(float left, float top, float right, float bottom);
};
