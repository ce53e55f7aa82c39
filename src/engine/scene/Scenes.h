#pragma once

#include "engine/scene/Object.h"

// A scene is a template. It takes over after the calls of this frame: the old one gets its last calls before
// the first ones of the new one. The last call of loadScene wins.
struct SceneLoad {
    float progress = 0;  // 0.9 when all is ready, 1 when it has taken over
    bool hold = false;   // waits at 0.9 meanwhile
};
Ref<SceneLoad> loadScene(const std::string& name, bool hold = false);
std::string sceneName();
void keepAcrossScenes(Object& object);  // with all below it; in the next scene it stands at the top
