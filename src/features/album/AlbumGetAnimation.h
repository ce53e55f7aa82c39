#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

struct Sprite;

// Celebrates a new card in a popup, which waits until the popups before it have closed.
struct AlbumGetAnimation {
    // `fadesIn` false: appears at once, to follow another celebration without a gap.
    static void Show(int cardId, bool fadesIn, const Action<>& onFinish = {});

    static Ref<Sprite> PictureOf(int cardId);  // a small one until the large ones are downloaded
};
