#include "ui/buttons/LocalizedButtonImageSwapper.h"

#include "app/ForLanguage.h"
#include "engine/base/Fields.h"
#include "ui/buttons/UiButton.h"

FIELDS(LocalizedButtonImageSwapper::LocalizedButtonImageSettings, lang, normalSprite, pressedSprite)
COMPONENT(LocalizedButtonImageSwapper, Component)
FIELDS(LocalizedButtonImageSwapper, settings, updateWhenStart)

void LocalizedButtonImageSwapper::OnStarted() {
    if (updateWhenStart) UpdateSprite();
}

void LocalizedButtonImageSwapper::UpdateSprite() {
    if (const LocalizedButtonImageSettings* found = forLanguage(settings))
        object.get<UiButton>()->SetSprite(found->normalSprite, found->pressedSprite, found->normalSprite);
}
