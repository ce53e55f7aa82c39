#include "app/UiLocalizedImage.h"

#include "app/ForLanguage.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"

FIELDS(LocalizedSprite, sprite, lang)
COMPONENT(UiLocalizedImage, Component)
FIELDS(UiLocalizedImage, localizedSprites)

void UiLocalizedImage::OnStarted() {
    if (const LocalizedSprite* found = forLanguage(localizedSprites))
        object.get<Image>()->sprite = found->sprite;
}
