#pragma once

#include "engine/scene/Component.h"

class ScrollHeader;
class ScrollRectEx;

// For the object of a ScrollRectEx: what the player scrolls first makes the view higher, up to a limit, and
// pushes its header away; only then the content moves. Scrolling back moves the content first, and
// then makes the view lower again.
class ScrollViewExtender : public Component {
public:
    float maxExtension = 0;
    Handle<ScrollHeader> header;           // may be none
    bool limitExtensionByContent = false;  // no higher than the content needs

    float minHeight();  // the height that the view had at the first call
    float curExtension() const { return extension; }
    void SetHeight(float height);

    void OnCreated() override;

private:
    void Step();
    float smallest = -1, extension = 0;
    float prevVel = 0, prevContentPos = 0;
    bool dragging = false;
    Handle<ScrollRectEx> scrollRect;
};
