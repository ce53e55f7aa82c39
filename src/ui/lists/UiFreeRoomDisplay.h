#pragma once

#include "engine/scene/Component.h"

class ScrollGroupContentManager;

// Somebody at the lower edge of a list, who keeps it company while its rows leave room enough: that of
// `contentsManager`, or a UiReuseList beside it.
class UiFreeRoomDisplay : public Component {
public:
    Handle<Object> displayObject;
    Handle<ScrollGroupContentManager> contentsManager;
    void OnUpdate() override;

private:
    float Room() const;
};
