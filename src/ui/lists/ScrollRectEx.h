#pragma once

#include "engine/base/Action.h"
#include "engine/touch/ScrollView.h"

// A scroll view that can refuse to be dragged, and calls an action right after its own work of each frame.
class ScrollRectEx : public ScrollView {
public:
    bool disableDragging = false;
    void SetPostStepAction(const Action<>& action) { OnPostStep = action; }

    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnLateUpdate() override;

private:
    Action<> OnPostStep;
};
