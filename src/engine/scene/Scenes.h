#pragma once

#include "engine/scene/Object.h"

// A scene is a template. A loaded scene takes over at the end of the frame: first the old one is destroyed,
// then the new one is made. If loadScene is called again before that, only the last call counts.
struct SceneLoad {
    float progress = 0;  // 0.9 when all is ready, 1 when it has taken over
    bool hold = false;   // true: the scene doesn't take over, and progress stays at 0.9
};
Ref<SceneLoad> loadScene(const std::string& name, bool hold = false);
std::string sceneName();
void keepAcrossScenes(Object& object);  // with all below it; in the next scene it stands at the top
