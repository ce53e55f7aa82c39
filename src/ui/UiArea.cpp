#include "ui/UiArea.h"

#include "app/ScreenUtil.h"
#include "engine/base/Fields.h"
#include "engine/scene/Scenes.h"

COMPONENT(UiArea, Component)
HANDLERS(UiArea, CloseArea, GotoTitle)

void UiArea::GotoTitle() { loadScene("TitleScene"); }
void UiArea::OnEnabled() { start(CoverScreen()); }

Routine UiArea::CoverScreen() {
    co_await until([] { return ScreenUtil::HEIGHT > 0; });
    object.resize({float(ScreenUtil::WIDTH), float(ScreenUtil::HEIGHT)});
    auto safe = object.find("UiSafeArea");
    if (!safe) co_return;
    safe->resize(ScreenUtil::SAFE_RECT.size);
    safe->position = ScreenUtil::SAFE_RECT.min;
}
