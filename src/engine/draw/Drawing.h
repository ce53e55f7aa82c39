#pragma once

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/base/Rect.h"
#include "engine/scene/Component.h"

// What can be seen of an object: a picture, a text, a line. Cameras draw it at the object's place, within the
// canvases above it; it is never told to refresh.
class Drawing : public Component {
public:
    Color color;              // multiplied with the picture
    Color cover{0, 0, 0, 0};  // laid over it, as strongly as its alpha says
    enum class Blend { Normal, Add } blend = Blend::Normal;
    bool touchable = true;  // takes touches, also where nothing shows
    bool seen() const;      // a camera drew it in the last frame
    Event<bool> onSeen;

    // What a new kind of drawing says of itself, both in its object's own coordinates.
    virtual Rect extent() const;  // nothing shows outside of it
    virtual void draw(class Painter& painter);

private:
    int lastSeen = -1;
    bool toldSeen = false;
    friend class DrawnScene;
};
