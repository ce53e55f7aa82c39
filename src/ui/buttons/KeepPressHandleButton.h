#pragma once

#include "engine/touch/Touchable.h"

// Does something when it is pressed, and again and again while it is held, such as adding one to an
// amount.
class KeepPressHandleButton : public Touchable {
public:
    float keepPressHandleStartSec = 0.7f, handleCallIntervalSec = 0.1f;

    void SetHandle(const Action<>& to) { handle = to; }
    void ForceResetKeepPressingState();

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    Action<> handle;
    float keepPressingSec = -1;  // -1 while the button isn't pressed
    float lastHandleTime = 0;
};
