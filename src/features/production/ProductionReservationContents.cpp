#include "features/production/ProductionReservationContents.h"

#include <utility>

#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "core/ProdEventRules.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "farm/decos/ProductionDecoObject.h"
#include "features/items/CanPay.h"
#include "features/items/UiItemIcon.h"
#include "features/items/UiProgressArea.h"
#include "features/production/ProductionExpandCheckContent.h"
#include "features/production/ProductionItemIcon.h"
#include "features/production/ProductionManager.h"
#include "features/production/ReserveIcon.h"
#include "net/NetworkManager.h"
#include "net/wire/ProductionApi.h"
#include "ui/motion/UiBouncer.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(ProductionReservationContents, ProductionPopupContents)
FIELDS(ProductionReservationContents, stove, counter, createArea, steam, howTo, reservationArea,
       productionProgressArea, reservationObject, coldKitchens)

void ProductionReservationContents::SetUp(const Handle<ProductionDecoObject>& its) {
    ProductionPopupContents::SetUp(its);
    OnLevelChange();
}

// Lists all that the player can make, and the one product that comes next.
void ProductionReservationContents::OnLevelChange() {
    Workshop kitchen = GetWorkshop();
    List<Ref<ProductionItem>> products = kitchen.Products();
    for (int i = 0; i < products.size() && (!i || kitchen.CanMake(*products[i - 1])); ++i) {
        if (i == productionItemArea->childCount()) AddProduct(products[i]);
        productionItemArea->child(i)->get<ProductionItemIcon>()->OnLevelChange();
    }
}

void ProductionReservationContents::Refresh() {
    ProductionPopupContents::Refresh();
    Workshop kitchen = GetWorkshop();
    ShowOven(kitchen);
    ShowQueue(kitchen);
}
void ProductionReservationContents::ShowOven(const Workshop& kitchen) {
    const ProductionSlot& oven = *kitchen.record->slots[0];
    bool isHot = oven.itemID;
    createArea->object.show(isHot);
    productionProgressArea->object.show(isHot);
    howTo->show(!isHot);
    steam->show(isHot && !coldKitchens.has(kitchen.decoId));
    auto cook = character->object.get<UiBouncer>();
    if (isHot)
        cook->StartBouncing(UiBouncer::BounceType::CONTINUOUS);
    else
        cook->StopBouncing();
    if (!isHot) return;
    createArea->SetItemId(oven.itemID);
    productionProgressArea->SetText(LocalizeHolder::INSTANCE->GetItemName(oven.itemID));
    productionProgressArea->SetUp(oven.startTime, oven.endTime);
    productionProgressArea->SetTimeShortenCallback({this, &ProductionReservationContents::ShortenTime});
}
void ProductionReservationContents::ShowQueue(const Workshop& kitchen) {
    const List<Ref<ProductionSlot>>& slots = kitchen.record->slots;
    int places = slots.size() - kitchen.HasAllSlots();  // without the oven, but with one to buy
    for (int slot = reservationArea->childCount() + 1; slot <= places; ++slot)
        instantiate(reservationObject, reservationArea)->onClick.add({this, [this, slot] {
                                                                          OnClickReserveIcon(slot);
                                                                      }});
    for (int slot = 1; slot <= places; ++slot) {
        ReserveIcon& icon = *reservationArea->child(slot - 1)->get<ReserveIcon>();
        if (slot < slots.size())
            icon.Show(slots[slot]->itemID);
        else
            icon.Lock(kitchen.PriceOfNextSlot());
    }
}

// ---- Cooking
void ProductionReservationContents::CarryOver(const ProductionItemIcon& lifted, Object& place) {
    bool isThere = false;
    for (Handle<Object> each = &place; each; each = each->parent())
        isThere |= each == stove || each == counter;
    if (!isThere) return;
    if (lifted.IsUnlock())
        ProductionStart(lifted.GetProductionItemData(), false);
    else
        DragCancel();
}

void ProductionReservationContents::ProductionStart(const Ref<ProductionItem>& dish, bool consumedJewel) {
    Workshop kitchen = GetWorkshop();
    Map<int, int> materials = ProductionItemHolder::INSTANCE->GetMaterials(dish->id);
    if (!kitchen.HasFreeSlot() || !kitchen.HasRoom(1)) {
        DragCancel();
        return Say(kitchen.HasFreeSlot() ? "popup_production_mes_item_over"
                                         : "popup_production_mes_slot_over");
    }
    if (!canPay(materials, 0, {this, [this, dish] { ProductionStart(dish, true); }})) return DragCancel();

    StartProductionItemKitchenReq request;
    int slot = kitchen.UsedSlots();
    ProductionManager::Instance()->Cook(*facility, *dish, request.productionStratTime);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    List<Ref<Sprite>> falling;
    for (auto [id, count] : materials) {
        UserDataManager::UseItem(id, count);
        status->UpdateItem(id);
        for (int i = 0; i < count; ++i)
            falling.add(SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, id));
    }
    request.itemId = dish->id;
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();
    request.isSpecialItemActive = UserDataManager::IsBoosted(Boost::FAST_KITCHENS);
    request.updatedStatus = status->ConvertToHash();
    NetworkManager::Instance()->StartProductionItemKitchen(request, consumedJewel);

    PutDown();
    Refresh();
    start(DropInto(slot ? reservationArea->child(slot - 1) : createArea->object, falling));
    SEManager::Play(SE_TRACK::CROP_PLANT);
}

void ProductionReservationContents::ShortenTime(int currentJewel, std::int64_t calcTime, int) {
    ProductionManager::Instance()->FinishSlot(*facility, 0, calcTime);
    UpdatedStatus status;
    status.jewel = currentJewel;
    ShortenProductionKitchenReq request;
    request.updatedStatus = status.ConvertToHash();
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();
    request.shortenedAt = calcTime;
    NetworkManager::Instance()->ShortenProductionKitchen(request);
}

void ProductionReservationContents::OnCollected(const ProductionItem& item, Vec2 from) {
    int points = ProdEventRules::CalcProdEventPointByProduce(item, firstCollectedAt);
    if (!points) return;
    eventPoints += points;
    constexpr Vec2 BESIDE{-80, 20};  // beside the item and the experience that rise there
    MoveIconLayer::Instance()->MoveIcon({{.num = points,
                                          .type = MoveIconType::ProdEventPoint,
                                          .moveType = MoveIconData::MoveType::Production,
                                          .startPosition = from + BESIDE}});
}
void ProductionReservationContents::TellCollected(const List<int>& places, const std::string& digest) {
    ProdEventRules::AddClientDataEventPoint(eventPoints);
    TakeProductionItemKitchenReq request;
    request.prodEventPoint = std::exchange(eventPoints, 0);
    request.updatedStatus = digest;
    request.prodEventAcquiredAt = firstCollectedAt;
    request.showcaseIndexes = places;
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();
    NetworkManager::Instance()->TakeProductionItemKitchen(request);
}

// ---- One more place
void ProductionReservationContents::OnClickReserveIcon(int slot) {
    Workshop kitchen = GetWorkshop();
    if (slot == kitchen.record->slots.size())
        ProductionExpandCheckContent::Ask(kitchen,
                                          {this, &ProductionReservationContents::ReleaseReservation});
    else if (!kitchen.record->slots[slot]->itemID)
        Say("popup_production_how_to_use_product_slot");
}
void ProductionReservationContents::ReleaseReservation() {
    int price = GetWorkshop().PriceOfNextSlot();
    if (!canPayJewels(price)) return;
    UserDataManager::UseJewel(price);
    GetWorkshop().AddSlot();
    ExpandProductionSlotKitchenReq request;
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();
    NetworkManager::Instance()->ExpandProductionSlotKitchen(request);
    Refresh();
    Say("popup_production_mes_add_slot_result");
}
