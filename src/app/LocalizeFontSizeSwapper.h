#pragma once

#include "core/records/Lang.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

// Writes a text larger or smaller in some languages.
class LocalizeFontSizeSwapper : public Component {
public:
    struct LocalizeFontSettings {
        Lang lang = Lang::EN;
        int fontSize = 0;
        int fontSizeMin = 0, fontSizeMax = 0;  // for texts that shrink to fit
    };
    List<LocalizeFontSettings> fontSettings;

    void OnCreated() override;
};
