#pragma once

#include "engine/scene/Component.h"

class Text;
class UiItemIcon;
class UiTextTime;
struct ProductionItem;

// What a held picture tells, in a bubble of its own. Each kind says more; see UiItemIcon::IconType.
class IconDetails : public Component {
public:
    Handle<Text> itemNameText, countText;
    Handle<UiTextTime> timeText;

    virtual void SetUp(const UiItemIcon& icon);
    virtual void OnUiItemCountChange();

protected:
    void ShowTime(const ProductionItem& item);  // that it takes now
    int itemId = 0;
};
