#pragma once

#include "engine/scene/Component.h"

class Image;
class UiItemIcon;
struct ProductionItem;
struct Sprite;

// Something that can be made, in a list from which it is dragged. The owner of the list handles the touches.
// Below the level that it needs, it is pale and locked.
class ProductionItemIcon : public Component {
public:
    Handle<UiItemIcon> itemIcon;
    Handle<Image> card;
    Handle<Object> lock;
    Ref<Sprite> lockedCard;

    void SetUp(const Ref<ProductionItem>& product);
    bool IsUnlock() const;
    void OnLevelChange();
    const Ref<ProductionItem>& GetProductionItemData() const { return item; }

private:
    Ref<ProductionItem> item;
    Ref<Sprite> openCard;
};
