#pragma once

#include "engine/scene/Component.h"

// The title's help for players who can't get on: another device's farm, broken downloads, the language, a
// letter to us.
class UiForTroubledPopup : public Component {
public:
    void ShowAssumptionPopup();
    void ShowClearCachePopup();
    void ShowChangeLanguagePopup();
};
