#include "ui/buttons/DefaultButtonScript.h"

#include "app/services/MainSceneCalls.h"
#include "core/GameData.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/Image.h"

COMPONENT(DefaultButtonScript, Touchable)
FIELDS(DefaultButtonScript, buttonType, theme1Button, theme2Button)

void DefaultButtonScript::RefreshTheme() {
    ThemeEnum saved = GameData::INSTANCE->localSaveData->theme;
    if (saved == currentTheme) return logInfo("同じなので何もしない");  // "it is the same"
    currentTheme = saved;
    object.get<Image>()->sprite = saved == ThemeEnum::Bramblo ? theme2Button : theme1Button;
}

void DefaultButtonScript::OnTouch(Kind kind, Pointer& pointer) {
    if (kind == Click && touchCount() > 1) return;
    if (kind == Click) {
        PlaySE();
        service<MainSceneCalls>().SetLastClickButton(object);
    }
    Touchable::OnTouch(kind, pointer);
}
