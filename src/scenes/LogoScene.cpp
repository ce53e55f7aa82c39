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
    Wait isSeen = seconds(LOGO_SECONDS);
    co_await endOfFrame();
    // Nobody waits for them now: the first dialog opens as quickly as all others, and the farm sooner.
    for (const char* name : {"UiYesNoPopup", "MainScene"}) findTemplate(name);
    co_await isSeen;
    co_await OpenTitle();
}

Routine LogoScene::OpenTitle() {
    co_await until([] { return ScreenUtil::HEIGHT != 0; });  // the title measures itself by it
    loadScene("TitleScene");
}
