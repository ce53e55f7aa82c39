#include "scenes/MainScene.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/scene/Scenes.h"
#include "scenes/TitleScene.h"
#include "ui/BlockLayer.h"

COMPONENT(MainScene, Component)

Handle<MainScene> MainScene::INSTANCE;

void MainScene::GotoTitle() { loadScene("TitleScene"); }

void MainScene::OnCreated() { INSTANCE = this; }

void MainScene::OnStarted() {
    BlockLayer::Off(TitleScene::BLOCKLAYER_KEY_MAINSCENELOAD);
    UserDataManager::RefreshInboxBadge();
}
