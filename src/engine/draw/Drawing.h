#pragma once

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/base/Rect.h"
#include "engine/scene/Component.h"

// Base of the components that can be seen: pictures, texts, lines. Cameras draw them anew in each frame, at
// the object's place and within the canvases above it, so changed values show without a call.
class Drawing : public Component {
public:
    Color color;              // multiplied with the picture
    Color cover{0, 0, 0, 0};  // a colour laid over the picture; its alpha is the strength
    enum class Blend { Normal, Add } blend = Blend::Normal;
    bool touchable = true;  // takes touches, also where nothing shows
    bool seen() const;      // it was in a camera's view in the last frame, even if transparent
    Event<bool> onSeen;     // true: it has come into view; false: it has left it

    // For new kinds of drawings to override; both use the object's own coordinates.
    virtual Rect extent() const;  // nothing shows outside of it
    virtual void draw(class Painter& painter);

private:
    int lastSeen = -1;
    bool toldSeen = false;
    friend class DrawnScene;
};
