#pragma once

#include "engine/scene/Component.h"

class ScrollGroupContentManager;

// The words that stand where a list has nothing to show.
class UiEmptyScrollListDisplay : public Component {
public:
    Handle<Object> displayObject;
    Handle<ScrollGroupContentManager> contentsManager;
    void OnUpdate() override;
};
