#include "ui/buttons/KeepPressHandleButton.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"

COMPONENT(KeepPressHandleButton, Touchable)
FIELDS(KeepPressHandleButton, keepPressHandleStartSec, handleCallIntervalSec)

bool KeepPressHandleButton::Takes(Kind kind) const {
    return kind == Down || kind == Up || kind == Exit || Touchable::Takes(kind);
}

void KeepPressHandleButton::OnTouch(Kind kind, Pointer& pointer) {
    Touchable::OnTouch(kind, pointer);
    if (touchCount() > 1) return;
    if (kind == Up || kind == Exit) ForceResetKeepPressingState();
    if (kind != Down) return;
    keepPressingSec = lastHandleTime = 0;
    handle();
}

void KeepPressHandleButton::ForceResetKeepPressingState() {
    keepPressingSec = -1;
    lastHandleTime = 0;
}
void KeepPressHandleButton::OnDisabled() { ForceResetKeepPressingState(); }

void KeepPressHandleButton::OnUpdate() {
    if (keepPressingSec < 0) return;
    if (touchCount() > 1) return ForceResetKeepPressingState();
    keepPressingSec += frame.seconds;
    bool isDue = keepPressingSec >= keepPressHandleStartSec &&
                 keepPressingSec >= lastHandleTime + handleCallIntervalSec;
    if (!isDue || !handle) return;
    lastHandleTime = keepPressingSec;
    handle();
}
