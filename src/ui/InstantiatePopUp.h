#pragma once

#include "engine/scene/Component.h"

// Opens a popup of its own beside the object it is on, or beside another canvas. The popup manager doesn't
// know it.
class InstantiatePopUp : public Component {
public:
    Handle<Object> popUp;
    bool isAnother = false;
    Handle<Object> anotherCanvas;
    void OnClick();
};
