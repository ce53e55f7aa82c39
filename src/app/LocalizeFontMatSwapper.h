#pragma once

#include "app/LocalizeFontSettings.h"
#include "engine/scene/Component.h"

class Text;

// Gives the text of its object another style of letters in some languages.
class LocalizeFontMatSwapper : public Component {
public:
    List<LocalizeFontSettings> fontSettings;

    bool UpdateFont();  // whether it changed anything
    Handle<Text> GetText();

    void OnCreated() override { UpdateFont(); }

private:
    Handle<Text> text;
};
