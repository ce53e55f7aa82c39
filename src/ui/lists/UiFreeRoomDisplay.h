#pragma once

#include "engine/scene/Component.h"

class ScrollGroupContentManager;

// Shows `displayObject`, such as a character at the lower edge, while the rows of a list leave enough room
// for it: those of `contentsManager` or, without one, of the UiReuseList on this object.
class UiFreeRoomDisplay : public Component {
public:
    Handle<Object> displayObject;
    Handle<ScrollGroupContentManager> contentsManager;
    void OnUpdate() override;

private:
    float Room() const;
};
