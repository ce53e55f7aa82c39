#pragma once

#include "engine/scene/Component.h"

// Makes a content as high as its lowest child asks for.
class ScrollContentResizer : public Component {
public:
    float paddingBottom = 0;
    void Resize();
};
