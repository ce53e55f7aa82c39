#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Shows a card that the player has received, when it is its turn. Without an album that is over at once.
struct CardDisplay {
    virtual ~CardDisplay() = default;
    virtual void ShowCard(int /*cardId*/, const Action<>& onFinish) { onFinish(); }
};
