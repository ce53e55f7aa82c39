#pragma once

#include "engine/base/Ref.h"

struct Sprite;

// The pictures of the current picnic. Each kind of picnic has its own.
struct PicnicLook {
    static int Skin();
    static Ref<Sprite> Background();
    static Ref<Sprite> Point();
    static Ref<Sprite> Guest(int charaId, bool isServed);
};
