#include "app/LocalizeFontSpacingSwapper.h"

#include "app/ForLanguage.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

FIELDS(LocalizeFontSpacingSwapper::LocalizeFontSpacingSettings, lang, characterSpacing, lineSpacing)
COMPONENT(LocalizeFontSpacingSwapper, Component)
FIELDS(LocalizeFontSpacingSwapper, fontSettings)

void LocalizeFontSpacingSwapper::OnCreated() {
    const LocalizeFontSpacingSettings* found = forLanguage(fontSettings);
    if (!found) return;
    auto text = object.get<Text>();
    text->letterSpacing = float(found->characterSpacing);
    text->lineSpacing = float(found->lineSpacing);
}
