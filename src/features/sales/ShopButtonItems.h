#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/scene/Component.h"

class UiImageText;

// The places for the goods on a pack's button. One alone is large, a few lie in one row, more are small, in
// two.
class ShopButtonItems : public Component {
public:
    Handle<Object> centre, top, under;           // rows; only the first is always there
    Handle<UiImageText> alone, item, smallItem;  // templates
    int mostInRow = 1;

    void Init(const List<PresentBoxItem>& goods);
};
