#pragma once

#include "engine/scene/Component.h"

class DragIcon;
class Drawing;
class UiItemIcon;

// A thing in a FarmRow: held, it tells about itself; when it can be used, it leaves its place with the
// finger.
class FarmRowItem : public Component {
public:
    Handle<UiItemIcon> itemIcon;
    List<Handle<Drawing>> around;  // leaves with it

    virtual bool IsUsable() const { return true; }
    Handle<DragIcon> Lift(const Handle<DragIcon>& dragIcon);
    void PutBack();

private:
    void ShowPictures(bool on);
};
