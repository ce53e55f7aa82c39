#include "scenes/MainScene.h"

#include "app/BGMManager.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"
#include "engine/scene/Scenes.h"
#include "scenes/TitleScene.h"
#include "ui/BlockLayer.h"

COMPONENT(MainScene, Component)

Handle<MainScene> MainScene::INSTANCE;

void MainScene::GotoTitle() {
    auto music = BGMManager::Instance();
    music->Stop();
    music->ClearAttenuations();
    music->SetVolume(GameData::INSTANCE->localSaveData->vol_bgm);  // a fade may have been under way
    loadScene("TitleScene");
}

void MainScene::OnCreated() {
    INSTANCE = this;
    BGMManager::Instance()->Play(BGM_TRACK::MAIN);
}

void MainScene::OnStarted() {
    BlockLayer::Off(TitleScene::BLOCKLAYER_KEY_MAINSCENELOAD);
    UserDataManager::RefreshInboxBadge();
}
