#pragma once

#include "engine/scene/Component.h"

class ScrollGroupContentManager;

// The words that stand where a list has nothing to show: that of `contentsManager`, or a UiReuseList beside
// it.
class UiEmptyScrollListDisplay : public Component {
public:
    Handle<Object> displayObject;
    Handle<ScrollGroupContentManager> contentsManager;
    void OnUpdate() override;

private:
    bool IsEmpty() const;
};
