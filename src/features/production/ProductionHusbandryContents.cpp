#include "features/production/ProductionHusbandryContents.h"

#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/tables/FacilityHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "farm/decos/ProductionDecoObject.h"
#include "features/items/CanPay.h"
#include "features/items/UiItemIcon.h"
#include "features/items/UiProgressArea.h"
#include "features/production/FacilityBuyCheckContent.h"
#include "features/production/ProductionCreateArea.h"
#include "features/production/ProductionExpandCheckContent.h"
#include "features/production/ProductionItemIcon.h"
#include "features/production/ProductionManager.h"
#include "net/NetworkManager.h"
#include "net/wire/ProductionApi.h"
#include "ui/controls/IconCard.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(ProductionHusbandryContents, ProductionPopupContents)
FIELDS(ProductionHusbandryContents, createArea, createAreaTemplate, productionProgressArea, facilityBuyButton,
       facilityPicture, facilityPrice)
HANDLERS(ProductionHusbandryContents, OnBtnFacilityBuy)

static Ref<Sprite> feedOf(int decoId) {
    return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::FARM_PRODUCTION_BAIT, decoId);
}

void ProductionHusbandryContents::SetUp(const Handle<ProductionDecoObject>& its) {
    constexpr int PLACES = 6;
    for (int i = 0; i < PLACES; ++i) {
        auto area = instantiate(createAreaTemplate, createArea);
        area->SetUp(its->decoId, i);
        area->object.name = "Animal" + std::to_string(i + 1);
        area->onClickPlus.add({this, &ProductionHusbandryContents::Release});
    }
    ProductionPopupContents::SetUp(its);
    if (List<Ref<ProductionItem>> products = GetWorkshop().Products(); products.size()) {
        UiItemIcon& product = *AddProduct(products[0])->itemIcon;
        product.SetSprite(feedOf(its->decoId));
        product.SetIconType(UiItemIcon::IconType::HusbandryItem);
    }
    ShowFacilityBuyBtn();
}
void ProductionHusbandryContents::OnLevelChange() {
    if (auto product = productionItemArea->below<ProductionItemIcon>()) product->OnLevelChange();
    ShowFacilityBuyBtn();
}

void ProductionHusbandryContents::Refresh() {
    ProductionPopupContents::Refresh();
    Workshop house = GetWorkshop();
    const List<Ref<ProductionSlot>>& slots = house.record->slots;
    for (int i = 0; i < createArea->childCount(); ++i) {
        ProductionCreateArea& area = *createArea->child(i)->get<ProductionCreateArea>();
        area.Show(i < slots.size(), i < slots.size() && (slots[i]->itemID || fed.has(i)));
        area.ShowPlusButton(i == slots.size() ? house.PriceOfNextSlot() : 0);
    }
    if (shownSlot >= 0 && !slots[shownSlot]->itemID) productionProgressArea->object.hide();
}

// ---- Feeding
void ProductionHusbandryContents::CarryOver(const ProductionItemIcon& lifted, Object& place) {
    auto area = place.above<ProductionCreateArea>();
    if (area && lifted.IsUnlock()) ProductionStart(area->GetIndex());
}
void ProductionHusbandryContents::ProductionStart(int slot) {
    Workshop house = GetWorkshop();
    if (slot >= house.record->slots.size() || house.record->slots[slot]->itemID || fed.has(slot)) return;
    if (!house.HasRoom(fed.size() + 1)) {
        DragCancel();
        return Say("popup_production_mes_item_over");
    }
    fed.add(slot);
    Refresh();
    start(DropInto(createArea->child(slot), {feedOf(house.decoId)}));
    SEManager::Play(SE_TRACK::CROP_PLANT);
}

void ProductionHusbandryContents::Report() {
    if (fed.size()) {
        StartProductionItemAnimalReq request;
        request.slotIndexes = fed;
        request.x = facility->GetGridX();
        request.y = facility->GetGridY();
        fed = {};
        ProductionManager::Instance()->Feed(*facility, request.slotIndexes, request.productionStratTime);
        NetworkManager::Instance()->StartProductionItemAnimal(request);
        Refresh();
    }
    ProductionPopupContents::Report();
}

int ProductionHusbandryContents::PiecesOfEach() const {
    return UserDataManager::IsBoosted(Boost::DOUBLE_ANIMAL_PRODUCTS) ? 2 : 1;
}
void ProductionHusbandryContents::TellCollected(const List<int>& places, const std::string& digest) {
    TakeProductionItemAnimalReq request;
    request.updatedStatus = digest;
    request.acquiredAt = firstCollectedAt;
    request.count = places.size();
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();
    NetworkManager::Instance()->TakeProductionItemAnimal(request);
}

// ---- What a touched animal still needs: feed, or time
void ProductionHusbandryContents::OnTouch(Kind kind, Pointer& pointer) {
    ProductionPopupContents::OnTouch(kind, pointer);
    if (kind != Click || pointer.id > 0 || !pointer.over || pointer.over->above<UiProgressArea>()) return;
    auto area = pointer.over->above<ProductionCreateArea>();
    productionProgressArea->object.hide();
    if (area) Tell(*area);
}
void ProductionHusbandryContents::Tell(const ProductionCreateArea& area) {
    const List<Ref<ProductionSlot>>& slots = GetWorkshop().record->slots;
    if (area.GetIndex() >= slots.size()) return;
    SEManager::Play(SE_TRACK::COMMON_OK);
    if (slots[area.GetIndex()]->itemID)
        ProgressSetup(area);
    else
        dragHint->show();  // tells how to feed the animal
}
void ProductionHusbandryContents::ProgressSetup(const ProductionCreateArea& area) {
    int slot = area.GetIndex();
    const List<Ref<ProductionSlot>>& slots = GetWorkshop().record->slots;
    shownSlot = slot;
    UiProgressArea& progress = *productionProgressArea;
    progress.object.show();
    progress.SetItemName(slots[slot]->itemID);
    progress.SetUp(slots[slot]->startTime, slots[slot]->endTime);
    progress.SetTimeShortenCallback({this, [this, slot](int currentJewel, std::int64_t calcTime, int) {
                                         ShortenTime(slot, currentJewel, calcTime);
                                     }});
    progress.object.get<IconCard>()->PointAt(*area.itemBg);
}
void ProductionHusbandryContents::ShortenTime(int slot, int currentJewel, std::int64_t calcTime) {
    ProductionManager::Instance()->FinishSlot(*facility, slot, calcTime);
    UpdatedStatus status;
    status.jewel = currentJewel;
    ShortenProductionAnimalReq request;
    request.updatedStatus = status.ConvertToHash();
    request.slotIndex = slot;
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();
    request.shortenedAt = calcTime;
    NetworkManager::Instance()->ShortenProductionAnimal(request);
}

// ---- More animals
void ProductionHusbandryContents::Release() {
    ProductionExpandCheckContent::Ask(GetWorkshop(), {this, &ProductionHusbandryContents::AddAnimal});
}
void ProductionHusbandryContents::AddAnimal() {
    int price = GetWorkshop().PriceOfNextSlot();
    if (!canPay({}, price, {this, &ProductionHusbandryContents::AddAnimal})) return;
    UserDataManager::UseCoin(price);
    GetWorkshop().AddSlot();
    ExpandProductionSlotAnimalReq request;
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();
    NetworkManager::Instance()->ExpandProductionSlotAnimal(request);
    Refresh();
    Say("popup_production_mes_add_slot_result");
}

// ---- Another house
void ProductionHusbandryContents::ShowFacilityBuyBtn() {
    int decoId = GetWorkshop().decoId;
    Ref<Facility> offer = UserDataManager::GetNextFacilityOffer(decoId);
    facilityBuyButton->show(bool(offer));
    if (!offer) return;
    facilityPicture->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId);
    facilityPrice->SetCount(offer->unlock_jewel_num);
}
void ProductionHusbandryContents::OnBtnFacilityBuy() {
    if (Ref<Facility> offer = UserDataManager::GetNextFacilityOffer(GetWorkshop().decoId))
        FacilityBuyCheckContent::Ask(*offer, {this, &ProductionHusbandryContents::FacilityBuy});
}
void ProductionHusbandryContents::FacilityBuy() {
    Ref<Facility> offer = UserDataManager::GetNextFacilityOffer(GetWorkshop().decoId);
    if (!offer || !canPayJewels(offer->unlock_jewel_num)) return;
    UserDataManager::UseJewel(offer->unlock_jewel_num);
    UserDataManager::AddDeco(offer->deco_id, 1);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateDeco(offer->deco_id);
    FacilityBuyReq request;
    request.decoId = offer->deco_id;
    request.updatedStatus = status->ConvertToHash();
    NetworkManager::Instance()->FacilityBuy(request);
    MoveIconLayer::Instance()->MoveIcon({{.itemId = offer->deco_id,
                                          .num = 1,
                                          .type = MoveIconType::Deco,
                                          .startPosition = facilityPicture->object.center()}});
    ShowFacilityBuyBtn();
}
