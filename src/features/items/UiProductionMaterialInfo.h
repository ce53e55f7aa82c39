#pragma once

#include "engine/scene/Component.h"

class Text;
class UiItemIcon;

// A thing that something takes: how many there are of how many it takes, and a mark when there are enough.
class UiProductionMaterialInfo : public Component {
public:
    Handle<UiItemIcon> materialItemIcon;
    Handle<Text> countText;
    Handle<Object> check;

    void SetUp(int itemId, int needed);
    void SetUpCoins(int cost);  // where no things are needed
    void TextUpdate();          // the counts have changed

private:
    int itemId = 0, needed = 0;
};
