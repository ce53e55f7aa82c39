#pragma once

#include "engine/scene/Component.h"

class UiCanvasArea;

// The main menu's strip of pages.
class UiMenuScript : public Component {
public:
    Handle<UiCanvasArea> GetMenu(int index) const;  // the first child is no page
};
