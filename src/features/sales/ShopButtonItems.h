#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/scene/Component.h"

class UiImageText;

// Shows the goods on a pack's button: a single one is large, a few stand in one row, more are small and stand
// in two rows.
class ShopButtonItems : public Component {
public:
    Handle<Object> centre, top, under;           // rows; only the first is always there
    Handle<UiImageText> alone, item, smallItem;  // templates
    int mostInRow = 1;

    void Init(const List<PresentBoxItem>& goods);
};
