#include "features/inventory/UiItemArea.h"

#include "core/UserDataManager.h"
#include "core/services/ShownStock.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/Canvas.h"
#include "engine/system/AtStart.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/ItemList.h"
#include "features/inventory/ThingPanels.h"
#include "features/inventory/WarehouseInfo.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(UiItemArea, Component)
FIELDS(UiItemArea, decos, dresses, items, panels)
HANDLERS(UiItemArea, OnTabSetDown, OnMoveMenu)

Handle<UiItemArea> UiItemArea::instance;

// While the page exists, its lists know the shown counts.
struct CountsOfThingPage : ShownStock {
    int Item(int itemId) const override {
        auto page = UiItemArea::instance;
        return page ? page->items->GetCount(itemId) : ShownStock::Item(itemId);
    }
    int Deco(int decoId) const override {
        auto page = UiItemArea::instance;
        return page ? page->decos->GetCount(UserDataManager::GetDecoStockId(decoId))
                    : ShownStock::Deco(decoId);
    }
};
static const AtStart atStart([] { provided<ShownStock> = make<CountsOfThingPage>(); });

void UiItemArea::OnCreated() {
    if (instance) logError("何故かUiItemAreaが二つ以上ある！");  // "there is more than one UiItemArea"
    instance = this;
}
void UiItemArea::OnStarted() { start(Watch()); }

Routine UiItemArea::Watch() {
    for (;;) {
        items->warehouse->RefreshVideoBadge();
        co_await seconds(5);
    }
}

// The other lists are only invisible, so that they keep up with the counts.
void UiItemArea::OnTabSetDown(int list) {
    panels->Close(false);
    shownList = ListType(list);
    decos->object.get<Canvas>()->enable(shownList == ListType::DECO);
    decos->ColorSheet(shownList == ListType::DECO);
    dresses->get<Canvas>()->enable(shownList == ListType::DRESS_UP);
    items->object.get<Canvas>()->enable(shownList == ListType::ITEM);
}

// Makes up for flying icons that were dropped on their way and never counted.
void UiItemArea::OnMoveMenu() {
    panels->Close(false);
    if (MoveIconLayer::Instance()->IsMoving() || UserDataManager::GetNumQueuedPresentOpens()) return;
    decos->CatchUp();
    items->CatchUp();
}
