#pragma once

#include "engine/scene/Component.h"

class Text;
class UiItemIcon;
class UiTextTime;
struct ProductionItem;

// Base of the bubbles that describe an item while its icon is held; UiItemIcon::IconType has the kinds.
class IconDetails : public Component {
public:
    Handle<Text> itemNameText, countText;
    Handle<UiTextTime> timeText;

    virtual void SetUp(const UiItemIcon& icon);
    virtual void OnUiItemCountChange();

protected:
    void ShowTime(const ProductionItem& item);  // how long it takes to make the item now
    int itemId = 0;
};
