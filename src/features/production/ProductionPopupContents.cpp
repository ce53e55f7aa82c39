#include "features/production/ProductionPopupContents.h"

#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/services/WarehouseAlert.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "engine/touch/TouchInput.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/services/RewardIcons.h"
#include "features/items/UiItemIcon.h"
#include "features/production/ProductionCompleteIcon.h"
#include "features/production/ProductionItemIcon.h"
#include "features/production/ProductionManager.h"
#include "features/production/ShortenAllItemsButton.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/controls/DragIcon.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(ProductionPopupContents, Touchable)
FIELDS(ProductionPopupContents, character, completeArea, productionItemArea, dragHint, cellTemplate,
       completeIconTemplate, productionItemTemplate, dragIconTemplate, fallItemIconTemplate,
       shortenAllItemsButton)
HANDLERS(ProductionPopupContents, OnLevelChange)

void ProductionPopupContents::SetUp(const Handle<ProductionDecoObject>& its) {
    facility = its;
    Workshop workshop = GetWorkshop();
    character->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::FARM_PRODUCTION_CHARA, workshop.decoId);
    for (int i = 0; i < workshop.record->showcaseItems.size(); ++i)
        instantiate(cellTemplate, completeArea)->name = "Cell" + std::to_string(i + 1);
    shortenAllItemsButton->SetUp(facility);
    Refresh();
    ProductionManager::Instance()->onCompleteProduction.add({this, [this](int x, int y, int) {
                                                                 if (facility->GetGrid() == Cell{x, y})
                                                                     Refresh();
                                                             }});
}
void ProductionPopupContents::OnDestroyed() {
    if (auto manager = ProductionManager::Instance()) manager->onCompleteProduction.remove(this);
}
Workshop ProductionPopupContents::GetWorkshop() const {
    return ProductionManager::Instance()->WorkshopOf(*facility);
}

void ProductionPopupContents::Refresh() {
    shortenAllItemsButton->Refresh();
    if (movesUpAt) return;
    List<int> showcase = GetWorkshop().record->showcaseItems;
    for (int i = 0; i < showcase.size(); ++i) {
        Handle<Object> cell = completeArea->child(i);
        auto icon = cell->below<ProductionCompleteIcon>();
        int itemId = collected.has(i) ? 0 : showcase[i];
        if (icon && icon->GetItemId() == itemId && icon->GetIndex() == i) continue;
        if (icon) destroyNow(icon->object);
        if (itemId) instantiate(completeIconTemplate, cell)->SetUp(itemId, i);
    }
}

Handle<ProductionItemIcon> ProductionPopupContents::AddProduct(const Ref<ProductionItem>& item) {
    auto icon = instantiate(productionItemTemplate, productionItemArea);
    icon->SetUp(item);
    icon->object.name = "Product" + std::to_string(item->id);
    return icon;
}

void ProductionPopupContents::Say(const std::string& textKey) const {
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(textKey);
}

// ---- The finger
bool ProductionPopupContents::Takes(Kind kind) const {
    return kind == Down || kind == Drag || kind == Up || kind == Click || Touchable::Takes(kind);
}
void ProductionPopupContents::OnTouch(Kind kind, Pointer& pointer) {
    if (pointer.id > 0) return;
    if (kind == Down) dragHint->hide();
    if (kind == Down && pointer.over) Press(*pointer.over);
    if (kind == Click && pointer.over) {
        auto icon = pointer.over->above<ProductionItemIcon>();
        dragHint->show(icon && icon->IsUnlock());
    }
    if (kind == Up) {
        DragCancel();
        Report();
    }
    if (kind != Drag) return Touchable::OnTouch(kind, pointer);
    if (moveIcon) {
        selected->itemIcon->OnPointerUp();
        moveIcon->MoveTo(pointer.position);
    }
    for (Vec2 point : pointer.passed())
        if (auto over = touchedAt(point)) PassOver(*over);
}
void ProductionPopupContents::PassOver(Object& what) {
    if (moveIcon) return CarryOver(*selected, what);
    auto icon = what.above<ProductionCompleteIcon>();
    if (icon && POMUInputModule::CheckStory(icon->object)) Collect(*icon);
}
void ProductionPopupContents::OnUpdate() {
    if (touchCount()) return;
    DragCancel();
    Report();
    if (!movesUpAt || frame.realTime < movesUpAt) return;
    movesUpAt = 0;
    Refresh();
}

void ProductionPopupContents::Press(const Object& on) {
    if (auto icon = on.above<ProductionItemIcon>())
        Lift(icon);
    else if (auto ready = on.above<ProductionCompleteIcon>())
        Collect(*ready);
}

void ProductionPopupContents::Lift(const Handle<ProductionItemIcon>& icon) {
    swinging.finish();
    selected = icon;
    const Image& picture = *icon->itemIcon->iconImage;
    moveIcon = DragIcon::Lift(dragIconTemplate, icon->itemIcon->object, picture.sprite, picture.color);
    icon->itemIcon->OnPointerDown();
    icon->itemIcon->SetHideIcon(true);
}
void ProductionPopupContents::DragCancel() {
    constexpr float SECONDS = 0.18f;
    if (!moveIcon) return;
    Handle<DragIcon> back = moveIcon;
    Handle<UiItemIcon> home = selected->itemIcon;
    home->OnPointerUp();
    moveIcon = {};
    selected = {};
    Vec2 from = back->object.world(), way = home->object.center() - from;
    swinging =
        tween()
            .run(back, SECONDS, [back, from, way](float part) { back->object.moveWorld(from + way * part); })
            .ease(Ease::OutQuad)
            .call({back, [back, home] {
                       destroy(back->object);
                       if (home) home->SetHideIcon(false);
                   }});
}
void ProductionPopupContents::PutDown() {
    DragCancel();
    swinging.finish();
}

Routine ProductionPopupContents::DropInto(Handle<Object> place, List<Ref<Sprite>> things) {
    constexpr float HEIGHT = 100, SECONDS = 1, NEXT = 0.75f;
    for (const Ref<Sprite>& thing : things) {
        Handle<Image> icon = instantiate(fallItemIconTemplate, place);
        icon->sprite = thing;
        icon->object.position = {0, HEIGHT};
        tween()
            .to(icon->object, &Object::position, {0, 0}, SECONDS)
            .with(icon, &Image::color, onlyAlpha(0), SECONDS)
            .call({icon, [icon] { destroy(icon->object); }});
        co_await seconds(NEXT);
    }
}

// ---- Collecting
void ProductionPopupContents::Collect(ProductionCompleteIcon& icon) {
    Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(icon.GetItemId());
    if (!item || collected.has(icon.GetIndex())) return;
    if (!collected.size()) pieces = PiecesOfEach();
    if (CountDirectory::CheckSurpassWarehouseCapacity(pieces))
        return service<WarehouseAlert>().ShowWarehouseMaxAlert();
    GetWorkshop().Give(*item, pieces);
    service<RewardIcons>().FlyGoods(item->id, pieces, item->xp * pieces, icon.object.center());
    if (!collected.size()) firstCollectedAt = CommonUtil::DeviceTime();
    collected.add(icon.GetIndex());
    OnCollected(*item, icon.object.center());
    destroy(icon.object);
    SEManager::Play(SE_TRACK::CROP_HARVEST);
}

void ProductionPopupContents::Report() {
    constexpr double PAUSE = 0.8;  // seconds
    if (!collected.size()) return;
    List<int> places = collected;
    collected = {};
    places.sort([](int a, int b) { return a < b; });
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    List<int> showcase = GetWorkshop().record->showcaseItems;
    for (int place : places) status->UpdateItem(showcase[place]);
    ProductionManager::Instance()->TakeFromShowcase(*facility, places);
    TellCollected(places, status->ConvertToHash());
    for (const Handle<ProductionCompleteIcon>& icon : completeArea->all<ProductionCompleteIcon>())
        icon->MoveUp(places);
    movesUpAt = frame.realTime + PAUSE;
    Refresh();
}
