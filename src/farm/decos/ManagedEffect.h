#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SortingLayer.h"

class Canvas;

// Lets content fire a burst of sparkles, such as over a building that is ready.
class ManagedEffect : public Component {
public:
    Handle<Canvas> parentSortingGroup;  // the sparkles lie over it
    SortingLayer sortingLayer = SortingLayer::Default;
    void PlayEffect();
};
