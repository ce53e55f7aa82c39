#include "scenes/LogoScene.h"

#include "app/ScreenUtil.h"
#include "engine/base/Fields.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"

COMPONENT(LogoScene, Component)
HANDLERS(LogoScene, OnClick)

static constexpr float LOGO_SECONDS = 1.2f;

void LogoScene::OnStarted() { start(ShowLogo()); }
void LogoScene::OnClick() { start(OpenTitle()); }

Routine LogoScene::ShowLogo() {
    findTemplate("UiYesNoPopup");  // so that the first dialog opens as quickly as all others
    co_await seconds(LOGO_SECONDS);
    co_await OpenTitle();
}

Routine LogoScene::OpenTitle() {
    co_await until([] { return ScreenUtil::HEIGHT != 0; });  // the title measures itself by it
    loadScene("TitleScene");
}
