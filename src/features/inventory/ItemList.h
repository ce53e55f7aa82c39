#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"
#include "features/inventory/ShownCounts.h"

class ScrollGroupContentManager;
class ThingPanels;
class UiItemAreaItemIcon;
class WarehouseInfo;

// What lies in the warehouse, and the special things beside it, in the order of their table.
class ItemList : public Component {
public:
    Handle<ScrollGroupContentManager> list;
    Handle<ThingPanels> panels;
    Handle<UiItemAreaItemIcon> itemIcon;
    Handle<WarehouseInfo> warehouse;
    List<Handle<Object>> charaTalkMarks;       // somewhere here is a view that nobody has chosen yet
    Ref<GameEventIntInt> onUIItemCountChange;  // with the new count

    int GetCount(int itemId) const { return shownCounts.Get(itemId); }
    Handle<UiItemAreaItemIcon> FindItemIcon(int itemId) const { return icons.get(itemId); }
    void CatchUp();  // nothing flies any more: the true counts show

    void OnItemCategorySetDown(int category);
    void OnEventAddToUIItemCount(int itemId, int amount);

    void OnCreated() override;

private:
    void AddItemIcon(int itemId, int count);
    void RemoveItemIcon(int itemId);
    void OnItemIconClick(int itemId);
    void RefreshOrder();
    void RefreshCharaTalkMarks();

    ShownCounts shownCounts{{}};
    Map<int, Handle<UiItemAreaItemIcon>> icons;
};
