#include "ui/controls/UiImageSpriteSwapper.h"

#include "engine/base/Fields.h"

COMPONENT(UiImageSpriteSwapper, Component)
FIELDS(UiImageSpriteSwapper, swapSprite, imgToSwapSprite)
HANDLERS(UiImageSpriteSwapper, SwitchSprite)

void UiImageSpriteSwapper::SwitchSprite() {
    if (IsShowingOriginal())
        SetImageToSwapSprite();
    else
        SetImageToOriginalSprite();
}
