#pragma once

struct Tweens {
    static void step();  // brings all running ones to the present time
};
