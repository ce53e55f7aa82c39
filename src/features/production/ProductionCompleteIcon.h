#pragma once

#include "engine/scene/Component.h"

class UiItemIcon;

// Something finished in a showcase, which waits to be collected.
class ProductionCompleteIcon : public Component {
public:
    Handle<UiItemIcon> itemIcon;

    void SetUp(int item, int place);  // `place`: index in the showcase
    int GetItemId() const { return itemId; }
    int GetIndex() const { return index; }
    // Corrects the index after products were taken, as the showcase closes the gaps. The icon itself stays.
    void MoveUp(const List<int>& takenPlaces);

private:
    int itemId = 0, index = 0;
};
