#pragma once

#include "engine/scene/Component.h"

class ScrollGroupContentManager;

// Shows `displayObject` while a list is empty: that of `contentsManager` or, without one, the UiReuseList on
// this object.
class UiEmptyScrollListDisplay : public Component {
public:
    Handle<Object> displayObject;
    Handle<ScrollGroupContentManager> contentsManager;
    void OnUpdate() override;

private:
    bool IsEmpty() const;
};
