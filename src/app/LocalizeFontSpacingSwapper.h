#pragma once

#include "core/records/Lang.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

// Gives the letters and lines of a text more or less room in some languages.
class LocalizeFontSpacingSwapper : public Component {
public:
    struct LocalizeFontSpacingSettings {
        Lang lang = Lang::EN;
        int characterSpacing = 0, lineSpacing = 0;
    };
    List<LocalizeFontSpacingSettings> fontSettings;

    void OnCreated() override;
};
