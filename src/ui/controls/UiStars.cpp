#include "ui/controls/UiStars.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"

COMPONENT(UiStars, Component)
FIELDS(UiStars, star)

void UiStars::Show(int count, int most) {
    for (auto& old : object.children()) destroyNow(old);
    for (int i = 0; i < most; ++i) {
        auto each = instantiate(star, object);
        if (i >= count) each->sprite = sprite("star_off");
    }
}
