#pragma once

#include "core/records/Lang.h"
#include "engine/base/List.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

// Gives the button on its object other pictures in some languages.
class LocalizedButtonImageSwapper : public Component {
public:
    struct LocalizedButtonImageSettings {
        Lang lang = Lang::EN;
        Ref<Sprite> normalSprite, pressedSprite;
    };
    List<LocalizedButtonImageSettings> settings;
    bool updateWhenStart = true;

    void UpdateSprite();
    void OnStarted() override;
};
