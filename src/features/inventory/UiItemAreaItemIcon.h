#pragma once

#include "features/inventory/ThingCard.h"

// The card of an item. A view of the farm is there or not, without a number; it shines while nobody has
// chosen it yet, since the friends have something to say then.
class UiItemAreaItemIcon : public ThingCard {
public:
    Handle<Image> flash;
    Handle<Object> charaTalkIcon;

    void Init(int itemId, int count, const Action<int>& onPointerClick);
    bool isCharaTalkPlay() const;
};
