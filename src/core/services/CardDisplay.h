#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Shows a card that the player has received, after other celebrations. Without an album, only calls
// `onFinish`.
struct CardDisplay {
    virtual ~CardDisplay() = default;
    virtual void ShowCard(int /*cardId*/, const Action<>& onFinish) { onFinish(); }
};
