#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

struct Sprite;

// Celebrates a new card in a popup. It opens over all dialogs, but waits until other celebrations are over.
struct AlbumGetAnimation {
    // `fadesIn` false: the background is dark at once, as when the album shows the celebration again.
    static void Show(int cardId, bool fadesIn, const Action<>& onFinish = {});

    static Ref<Sprite> PictureOf(int cardId);  // a small one until the large ones are downloaded
};
