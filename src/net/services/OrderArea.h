#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

struct InboxBox;

// The order page, which also opens the boxes that players receive.
struct OrderArea {
    virtual ~OrderArea() = default;
    virtual bool CheckOrderInvalid(int /*slot*/) const { return false; }  // it waits for its delivery
    // Adds the rewards to the player's state and shows the boxes opening, one after the other; `onClose` runs
    // after the last one.
    virtual void OpenInboxBoxes(const List<Ref<InboxBox>>& /*boxes*/, const Action<>& /*onClose*/) {}
};
