#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

class Image;
struct Sprite;

// What a finger carries, such as seeds over the farm. It lies on top of its page and takes no touches, so
// that `Pointer::over` tells what it is held over. The component that is sent the drag moves it, and destroys
// it in the end.
class DragIcon : public Component {
public:
    Handle<Image> itemIcon;

    // Creates one from the template `dragIcon`, a little above the picture that it is taken from.
    static Handle<DragIcon> Lift(const Handle<DragIcon>& dragIcon, const Object& from,
                                 const Ref<Sprite>& sprite, Color color = {});
    void MoveTo(Vec2 screen);
};
