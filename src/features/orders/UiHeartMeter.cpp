#include "features/orders/UiHeartMeter.h"

#include "engine/base/Fields.h"
#include "engine/scene/Motion.h"
#include "engine/scene/Tween.h"

COMPONENT(UiHeartMeter, Component)
FIELDS(UiHeartMeter, images)

void UiHeartMeter::SetNumHearts(int hearts) {
    numHearts = hearts;
    for (int i = 0; i < images.size(); ++i) {
        bool isNew = i < hearts && !images[i]->shown();
        images[i]->show(i < hearts);
        if (isNew) tween().run(images[i], 0.5f, punch(images[i], {0.4f, 0.4f}, 2));
    }
}
