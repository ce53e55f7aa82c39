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
    List<Handle<Object>> charaTalkMarks;       // shown while a farm view's story hasn't been seen
    Ref<GameEventIntInt> onUIItemCountChange;  // with the new count

    int GetCount(int itemId) const { return shownCounts.Get(itemId); }
    Handle<UiItemAreaItemIcon> FindItemIcon(int itemId) const { return icons.get(itemId); }
    void CatchUp();  // shows the true counts; call it when no icons are flying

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
