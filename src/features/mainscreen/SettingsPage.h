#pragma once

#include "engine/scene/Component.h"

// What a player finds on the menu page: news, the code that moves the farm to another device, the language,
// and which notifications to send.
class SettingsPage : public Component {
public:
    void ShowNews();
    void ShowChangeLanguagePopup();
    void ShowNotificationPopup();
};
