#include "app/LocalizeFontMatSwapper.h"

#include "app/ForLanguage.h"
#include "engine/base/Fields.h"
#include "engine/draw/Font.h"
#include "engine/draw/Text.h"

FIELDS(LocalizeFontSettings, lang, font)
COMPONENT(LocalizeFontMatSwapper, Component)
FIELDS(LocalizeFontMatSwapper, fontSettings)

Handle<Text> LocalizeFontMatSwapper::GetText() {
    if (!text) text = object.get<Text>();
    return text;
}

bool LocalizeFontMatSwapper::UpdateFont() {
    const LocalizeFontSettings* found = forLanguage(fontSettings);
    if (!found || GetText()->font == found->font) return false;
    GetText()->font = found->font;
    return true;
}
