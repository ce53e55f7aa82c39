#pragma once

#include "engine/scene/Component.h"

// Keeps the scroll view on its object still while all of its content can be seen.
class ScrollViewVertScrollLocker : public Component {
public:
    void LockIfSmallerThanViewport();
    void OnStarted() override { LockIfSmallerThanViewport(); }
};
