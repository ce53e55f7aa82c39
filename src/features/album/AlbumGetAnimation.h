#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

struct Sprite;

// Celebrates a card, when it is its turn.
struct AlbumGetAnimation {
    // The usual one fades in; without that it follows something that was celebrated just before.
    static void Show(int cardId, bool fadesIn, const Action<>& onFinish = {});

    static Ref<Sprite> PictureOf(int cardId);  // a small one until the large ones are downloaded
};
