#pragma once

#include "engine/scene/Component.h"

// A box that ResizeAroundContents fits to what lies in it.
class UiContentsParent : public Component {
public:
    float paddingLeft = 0, paddingTop = 0, paddingRight = 0, paddingBottom = 0;
    bool doNotResizeWidth = false, doNotResizeHeight = false;
    Handle<Object> contents;  // somewhere below this object

    void ResizeAroundContents();
    void CalcPadding();  // takes the current arrangement as the wanted one
};
