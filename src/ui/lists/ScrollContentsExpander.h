#pragma once

#include "engine/scene/Component.h"

class ScrollGroupContentManager;

// Lets the content of the scroll view on its object grow or shrink a little at a time.
class ScrollContentsExpander : public Component {
public:
    Handle<ScrollGroupContentManager> contentManager;  // may be none
    float speed = 1000;                                // units a second

    void StartExpanding(float amount, bool upwards);  // upwards: the new room opens above the entries
    void OnUpdate() override;

private:
    float amountToExpand = 0;
    bool isUpwards = false;
};
