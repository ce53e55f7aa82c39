#pragma once

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Drawing : public Component {
public:
    Color color;              // multiplied with the picture
    Color cover{0, 0, 0, 0};  // laid over it, as strongly as its alpha says
    enum class Blend { Normal, Add, Premultiplied } blend = Blend::Normal;
    bool touchable = true;  // takes touches, also where nothing shows
    bool seen() const;      // a camera drew it in the last frame
    Event<bool> onSeen;
};
