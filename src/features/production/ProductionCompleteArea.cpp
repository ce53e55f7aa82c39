#include "features/production/ProductionCompleteArea.h"

#include "app/SpriteDirectory.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "farm/decos/Bobbing.h"

COMPONENT(ProductionCompleteArea, Component)
FIELDS(ProductionCompleteArea, iconTemplate)

void ProductionCompleteArea::Show(const List<int>& showcase) {
    for (int i = icons.size(); i-- > 0;)
        if (!showcase.has(icons[i].itemId)) {
            destroy(icons[i].image->object);
            icons.removeAt(i);
        }
    for (int itemId : showcase) {
        if (!itemId || icons.find([itemId](const Icon& icon) { return icon.itemId == itemId; }).image)
            continue;
        Handle<Image> image = instantiate(iconTemplate, object);
        image->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, itemId);
        icons.add({itemId, image});
    }
    bool isReady = icons.size() > 0;
    if (isReady == object.shown()) return;
    object.show(isReady);
    if (isReady)
        bobbing = bob(object);
    else
        bobbing.finish();
}
