#pragma once

struct SceneChange {
    static void step();  // lets the next scene take over when it is ready
};
