#pragma once

#include "core/records/Lang.h"
#include "engine/scene/Component.h"

class UiButton;

// Chooses the language of the game, which begins anew with it.
class ChangeLanguagePopup : public Component {
public:
    Handle<UiButton> btnJapanese, btnTraditionalChinese, btnEnglish;
    bool isReturnTitle = false;  // opened during the game, which has to be left

    void OnBtnJapanese() { Ask(Lang::JA); }
    void OnBtnTraditionalChinese() { Ask(Lang::ZH_TW); }
    void OnBtnEnglish() { Ask(Lang::EN); }
    void OnBtnYes();

    void OnCreated() override;

private:
    void Ask(Lang lang);
    Lang selectLang = Lang::EN;
};
