#pragma once

#include "engine/scene/Component.h"

// What a player finds behind the gear: news, the code that moves the farm to another device, the language,
// and which notifications to send.
class UiSettingsPopup : public Component {
public:
    void ShowNews();
    void ShowChangeLanguagePopup();
    void ShowNotificationPopup();
};
