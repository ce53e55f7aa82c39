#pragma once

#include "engine/scene/Component.h"

// Keeps the scroll view on its object still while all of its content can be seen.
class ScrollViewVertScrollLocker : public Component {
public:
    void LockIfSmallerThanViewport();  // otherwise unlocks it; call it when the content has changed
    void OnStarted() override { LockIfSmallerThanViewport(); }
};
