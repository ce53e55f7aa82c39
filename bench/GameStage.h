#pragma once

#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Resources.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Camera.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Window.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

// A new scene with a camera, and all of the game's content.
inline void newGameStage() {
    Engine::endScene();
    if (!Window::isOpen()) {
        Window::open("bench", 720, 1280, true);
        Pictures::open(CONTENT_DIR "/pictures");
        FontFile::openFolder(CONTENT_DIR "/fonts");
        setResourceFolder(CONTENT_DIR);
        openAnimations(SOURCE_DIR "/content/animations");
        loadAssets(SOURCE_DIR "/content/assets");
        loadTemplates(SOURCE_DIR "/content/templates");
        GameData::INSTANCE = make<GameData>();
        GameData::INSTANCE->localSaveData = make<LocalSaveData>();
        MasterTables::LoadLocal(Lang::JA);
    }
    newObject("camera")->add<Camera>();
}
