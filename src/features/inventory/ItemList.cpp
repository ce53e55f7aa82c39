#include "features/inventory/ItemList.h"

#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "features/inventory/ThingDealings.h"
#include "features/inventory/ThingPanels.h"
#include "features/inventory/UiItemAreaItemIcon.h"
#include "features/inventory/WarehouseInfo.h"
#include "ui/lists/ScrollGroupContentManager.h"

COMPONENT(ItemList, Component)
FIELDS(ItemList, list, panels, itemIcon, warehouse, charaTalkMarks, onUIItemCountChange)
HANDLERS(ItemList, OnItemCategorySetDown, OnEventAddToUIItemCount)

static int everydayView() { return setting("default_bg_imaginary_item_id"); }
static Ref<Item> itemOf(int id) { return ItemHolder::INSTANCE->FindById(id); }
static Ref<Item> itemOf(const Object& card) { return itemOf(card.get<ThingCard>()->id()); }

void ItemList::OnCreated() {
    shownCounts = ShownCounts(UserDataManager::GetItemDict());
    for (auto [itemId, count] : UserDataManager::GetItemDict())
        if (count > 0) AddItemIcon(itemId, count);
    OnItemCategorySetDown(int(ItemType::PRODUCTION_ITEM));
    RefreshOrder();
}

// ---- Cards
void ItemList::AddItemIcon(int itemId, int count) {
    Ref<Item> item = itemOf(itemId);
    if (!item) return logWarning("There is no item " + std::to_string(itemId));
    // The card of the everyday view, which no player owns, is added with that of the first other view.
    if (item->type == ItemType::FARM_BACKGROUND && itemId != everydayView() && !FindItemIcon(everydayView()))
        AddItemIcon(everydayView(), 1);
    auto icon = instantiate(itemIcon, list->content());
    icon->object.name = "itemIcon_" + std::to_string(itemId);
    icon->Init(itemId, count, {this, &ItemList::OnItemIconClick});
    icons.set(itemId, icon);
    list->AddObjectAtIndex(0, icon->object);
}

void ItemList::RemoveItemIcon(int itemId) {
    Handle<Object> card = FindItemIcon(itemId)->object;
    icons.remove(itemId);
    list->RemoveObject(0, card);
    destroyNow(card);
}

void ItemList::RefreshOrder() {
    list->Sort(0, [](const Object& first, const Object& second) {
        return itemOf(first)->sort < itemOf(second)->sort;
    });
    panels->PlaceAgain();
    RefreshCharaTalkMarks();
}

// During the tutorial and on level 1, only the cards of farm views mark untold stories, not the tab and the
// category.
void ItemList::RefreshCharaTalkMarks() {
    bool isUntold = false;
    for (auto [itemId, icon] : icons) isUntold |= icon->isCharaTalkPlay();
    bool isEarly = UserDataManager::GetLevel() <= 1 || service<TutorialState>().IsTutorial();
    for (auto& mark : charaTalkMarks) mark->show(isUntold && !isEarly);
}

void ItemList::OnItemCategorySetDown(int category) {
    bool areGoods = category == int(ItemType::PRODUCTION_ITEM);
    panels->Close(false);
    if (areGoods != warehouse->object.shown()) {  // the bar appears or goes: the list makes or takes its room
        float room = warehouse->object.rect().size.y;
        list->object.size.y += areGoods ? -room : room;
        warehouse->object.show(areGoods);
    }
    list->ShowOnlyObjectsThatPass([areGoods](const Object& card) {
        return (itemOf(card)->type == ItemType::PRODUCTION_ITEM) == areGoods;
    });
    list->ScrollToTop();
}

void ItemList::OnItemIconClick(int itemId) {
    ThingDealings::ShowItemSalePanel(FindItemIcon(itemId)->object, itemId);
}

// ---- Changes
void ItemList::OnEventAddToUIItemCount(int itemId, int amount) {
    int before = GetCount(itemId);
    int count = shownCounts.Add(itemId, amount, UserDataManager::GetItemCount(itemId));
    auto icon = FindItemIcon(itemId);
    if (icon) icon->AddToCount(count - before);
    if (icon && !count) RemoveItemIcon(itemId);
    if (!icon && count) AddItemIcon(itemId, count);
    if (bool(before) != bool(count)) RefreshOrder();
    warehouse->RefreshWarehouseText();
    onUIItemCountChange->Raise(itemId, count);
}

void ItemList::CatchUp() {
    for (auto [itemId, count] : UserDataManager::GetItemDict())
        if (int missing = count - GetCount(itemId)) OnEventAddToUIItemCount(itemId, missing);
}
