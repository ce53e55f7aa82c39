#pragma once

#include "core/tables/BaseHolder.h"

// A landscape around the farm, and the item that changes to it.
struct FarmBackground {
    int id = 0;
    int change_item_id = 0;
    bool is_default_background = false;
    int first_change_event_group_id = 0;  // plays the first time
};

class FarmBackgroundHolder : public BaseHolder<FarmBackgroundHolder, FarmBackground> {
public:
    Ref<FarmBackground> FindByItemId(int itemId) const { return items.get(itemId); }

private:
    void AfterLoadProcess() override;
    Map<int, Ref<FarmBackground>> items;
};
