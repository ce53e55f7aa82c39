#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SortingLayer.h"

class Canvas;

// A burst of sparkles that code sets off, such as over a building that opens. Content says where.
class ManagedEffect : public Component {
public:
    Handle<Canvas> parentSortingGroup;  // the sparkles lie over it
    SortingLayer sortingLayer = SortingLayer::Default;
    void PlayEffect();
};
