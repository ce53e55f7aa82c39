#pragma once

#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/MasterTables.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/system/Content.h"

// A new scene with a camera, and all of the game's content.
inline void newBenchScene() {
    Engine::endScene();
    if (!Window::isOpen()) {
        Window::open("bench", 720, 1280, true);
        openContent(CONTENT_DIR, true);
        GameData::INSTANCE = make<GameData>();
        GameData::INSTANCE->localSaveData = make<LocalSaveData>();
        MasterTables::LoadLocal(Lang::JA);
    }
    newObject("camera")->add<Camera>();
}
