#include "ui/controls/UiImageSizeEnforcer.h"

#include <algorithm>

#include "engine/base/Fields.h"

COMPONENT(UiImageSizeEnforcer, Component)
FIELDS(UiImageSizeEnforcer, minWidth, minHeight, maxWidth, maxHeight, keepAspect)

void UiImageSizeEnforcer::SetSprite(Ref<Sprite> to) {
    object.get<Image>()->sprite = to;
    EnforceMaxSize();
}

void UiImageSizeEnforcer::EnforceMaxSize() {
    if (!sprite()) return;  // nothing shows
    Vec2 own = sprite()->size, size{std::min(maxWidth, own.x), std::min(maxHeight, own.y)};
    float wide = 1, high = 1;  // width by height, and the other way round
    if (keepAspect && own.x > 0 && own.y > 0) {
        wide = own.x / own.y;
        high = 1 / wide;
        if (wide > 1)
            size.y = high * size.x;
        else
            size.x = wide * size.y;
    }
    if (float missing = minWidth - size.x; missing > 0) size += {missing, high * missing};
    if (float missing = minHeight - size.y; missing > 0) size += {wide * missing, missing};
    object.resize(size);
}
