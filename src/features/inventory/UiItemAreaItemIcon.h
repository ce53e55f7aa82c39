#pragma once

#include "features/inventory/ThingCard.h"

// The card of an item. Farm views have no count; they shine until the player has chosen them once and seen
// their story.
class UiItemAreaItemIcon : public ThingCard {
public:
    Handle<Image> flash;
    Handle<Object> charaTalkIcon;

    void Init(int itemId, int count, const Action<int>& onPointerClick);
    bool isCharaTalkPlay() const;
};
