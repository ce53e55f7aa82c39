#include "app/LocalizeFontSizeSwapper.h"

#include "app/ForLanguage.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

FIELDS(LocalizeFontSizeSwapper::LocalizeFontSettings, lang, fontSize, fontSizeMin, fontSizeMax)
COMPONENT(LocalizeFontSizeSwapper, Component)
FIELDS(LocalizeFontSizeSwapper, fontSettings)

void LocalizeFontSizeSwapper::OnCreated() {
    const LocalizeFontSettings* found = forLanguage(fontSettings);
    if (!found) return;
    auto text = object.get<Text>();
    bool shrinks = text->smallest > 0;
    text->size = float(shrinks ? found->fontSizeMax : found->fontSize);
    if (shrinks) text->smallest = float(found->fontSizeMin);
}
