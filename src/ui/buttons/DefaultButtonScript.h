#pragma once

#include "core/records/LocalSaveData.h"
#include "engine/touch/Touchable.h"
#include "ui/buttons/ButtonType.h"

struct Sprite;

// A button whose picture follows the theme that the player has chosen.
class DefaultButtonScript : public Touchable {
public:
    ButtonType buttonType = ButtonType::OK;
    Ref<Sprite> theme1Button, theme2Button;  // the pictures for ThemeEnum::Default and Bramblo

    void RefreshTheme();
    void PlaySE() const { PlayButtonSE(buttonType); }

    bool Takes(Kind kind) const override { return kind == Click || Touchable::Takes(kind); }
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnCreated() override { RefreshTheme(); }

private:
    ThemeEnum currentTheme = ThemeEnum::Default;
};
