#pragma once

#include "engine/base/Action.h"
#include "engine/base/List.h"
#include "engine/base/Service.h"

struct InboxBox;

// Opens the boxes that players receive.
struct BoxOpening {
    virtual ~BoxOpening() = default;
    // Adds the rewards to the player's state and shows the boxes opening, one after the other; `onClose` runs
    // after the last one.
    virtual void OpenInboxBoxes(const List<Ref<InboxBox>>& /*boxes*/, const Action<>& /*onClose*/) {}
};
