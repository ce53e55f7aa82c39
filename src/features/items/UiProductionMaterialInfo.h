#pragma once

#include "engine/scene/Component.h"

class Text;
class UiItemIcon;

// A material that something takes: how many the player has of how many are needed, and a mark if that is
// enough.
class UiProductionMaterialInfo : public Component {
public:
    Handle<UiItemIcon> materialItemIcon;
    Handle<Text> countText;
    Handle<Object> check;

    void SetUp(int itemId, int needed);
    void SetUpCoins(int cost);  // the price of what takes no materials
    void TextUpdate();          // after the player's counts have changed

private:
    int itemId = 0, needed = 0;
};
