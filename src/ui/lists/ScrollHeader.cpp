#include "ui/lists/ScrollHeader.h"

#include "engine/base/Fields.h"

COMPONENT(ScrollHeader, Component)

void ScrollHeader::OnStarted() {
    origPosY = object.position.y;
    started = true;
}

void ScrollHeader::SetOffset(float offset) {
    if (started) object.position.y = origPosY + offset;
}
