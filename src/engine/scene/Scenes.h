#pragma once

#include "engine/scene/Object.h"

struct SceneLoad {
    float progress = 0;
    bool hold = false;
};  // waits at 0.9 while held
Ref<SceneLoad> loadScene(const std::string& name,
                         bool hold = false);  // a scene is a template; it takes over after the current calls
std::string sceneName();
void keepAcrossScenes(Object& object);
