#pragma once

#include "engine/scene/Component.h"

// Marks the fader of the main scene that stories use: it lies over the farm and the pages, below popups.
class StoryFader : public Component {
public:
    void OnCreated() override;
};
