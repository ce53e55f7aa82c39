#pragma once

struct Tweens {
    static void step();  // advances all running tweens by this frame's time
};
