#pragma once

#include <string>

#include "app/LocalizeFontSettings.h"
#include "engine/scene/Component.h"

class Text;

// Shows what a player has written, such as a farm's name, with the letters of the language it was written in.
class LocalizeSetFontManuallyByLocale : public Component {
public:
    Handle<Text> txtTextToSet;
    List<LocalizeFontSettings> fontSettings;

    void SetText(const std::string& text, Lang lang);
    void SetFontByLocale(Lang lang);
};
