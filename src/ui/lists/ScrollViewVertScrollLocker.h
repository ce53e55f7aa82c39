#pragma once

#include "engine/scene/Component.h"

// Keeps the scroll view beside it still while all of its content can be seen.
class ScrollViewVertScrollLocker : public Component {
public:
    void LockIfSmallerThanViewport();
    void OnStarted() override { LockIfSmallerThanViewport(); }
};
