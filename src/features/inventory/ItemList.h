#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"
#include "features/inventory/ShownCounts.h"

class ScrollGroupContentManager;
class ThingPanels;
class UiItemAreaItemIcon;
class WarehouseInfo;

// The player's items in two categories: the goods in the warehouse, and all others.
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
