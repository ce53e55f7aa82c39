#pragma once

#include "engine/base/Action.h"

// Celebrates a card, when it is its turn.
struct AlbumGetAnimation {
    // The usual one fades in; without that it follows something that was celebrated just before.
    static void Show(int cardId, bool fadesIn, const Action<>& onFinish = {});
};
