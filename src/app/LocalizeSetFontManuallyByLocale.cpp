#include "app/LocalizeSetFontManuallyByLocale.h"

#include "app/ForLanguage.h"
#include "engine/base/Fields.h"
#include "engine/draw/Font.h"
#include "engine/draw/Text.h"

COMPONENT(LocalizeSetFontManuallyByLocale, Component)
FIELDS(LocalizeSetFontManuallyByLocale, txtTextToSet, fontSettings)

void LocalizeSetFontManuallyByLocale::SetText(const std::string& text, Lang lang) {
    txtTextToSet->text = text;
    SetFontByLocale(lang);
}

void LocalizeSetFontManuallyByLocale::SetFontByLocale(Lang lang) {
    if (const LocalizeFontSettings* found = forLanguage(fontSettings, lang)) txtTextToSet->font = found->font;
}
