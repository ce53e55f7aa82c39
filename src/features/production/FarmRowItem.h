#pragma once

#include "engine/scene/Component.h"

class DragIcon;
class Drawing;
class UiItemIcon;

// An item in a FarmRow. While held, it is described in a bubble; if it can be used, it is lifted and follows
// the finger.
class FarmRowItem : public Component {
public:
    Handle<UiItemIcon> itemIcon;
    List<Handle<Drawing>> around;  // what is hidden with the icon while the item is lifted

    virtual bool IsUsable() const { return true; }
    Handle<DragIcon> Lift(const Handle<DragIcon>& dragIcon);
    void PutBack();

private:
    void ShowPictures(bool on);
};
