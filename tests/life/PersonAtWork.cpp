// Daily work: fields, animals, kitchens, orders and their rewards.
#include <algorithm>
#include <tuple>

#include "Needs.h"
#include "Person.h"
#include "core/Workshop.h"
#include "core/records/InboxEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/QuestEntity.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "engine/robot/Eye.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/GridController.h"
#include "features/production/UiTreeHarvest.h"

static constexpr int NARROW = 12;  // with less room in store, only what is wanted is made

// How much still fits into the warehouse; half of that while a boost may double what comes.
int Person::RoomInStore() {
    int room = UserDataManager::GetWarehouseCapacity(true) - UserDataManager::GetItemTotalCount();
    return UserDataManager::GetSpecialItemStatus().size() ? room / 2 : room;
}

// The goods to make next: what the orders lack, or else what there is least of. Of equal ones, what is done
// soonest, or what takes longest if the person is about to leave.
Ref<ProductionItem> Person::BestOf(const List<Ref<ProductionItem>>& goods) const {
    constexpr int ENOUGH = 6;
    Needs needs;
    bool isNarrow = RoomInStore() < NARROW;
    Ref<ProductionItem> best;
    auto rank = [&](const ProductionItem& item) {
        bool isWanted = needs.Lacking(item.id) > 0;
        return std::tuple(!isWanted, isWanted ? 0 : needs.Spare(item.id),
                          IsLeavingSoon() ? -item.time : item.time);
    };
    for (const Ref<ProductionItem>& item : goods) {
        bool isWanted = needs.Lacking(item->id) > 0, canMake = item->unlock_lv <= UserDataManager::GetLevel();
        for (auto [material, count] : ProductionItemHolder::INSTANCE->GetMaterials(item->id))
            canMake &= UserDataManager::GetItemCount(material) >= count &&
                       (isWanted || needs.Spare(material) >= count);
        if (!canMake || item->coin_cost > UserDataManager::GetCoin()) continue;
        if (!isWanted && (needs.Spare(item->id) >= ENOUGH || isNarrow)) continue;
        if (!best || rank(*item) < rank(*best)) best = item;
    }
    return best;
}

// ---- Fields and trees
bool Person::Harvest() {
    auto ripe = OnFarm<CropDecoObject>([](auto& field) { return field.CanHarvest() && IsInReach(field); });
    if (!ripe.size() || RoomInStore() < 1) return false;
    GoBack();
    LookAt(*ripe[0]);
    std::vector<Vec2> way;
    for (const auto& field : ripe)
        if (IsInSight(*field) && int(way.size()) < RoomInStore()) way.push_back(PlaceOf(*field));
    if (way.size() == 1) way.push_back(way[0]);
    Sweep(way);
    Did("harvest");
    return true;
}

bool Person::Sow() {
    auto empty = OnFarm<CropDecoObject>([](auto& field) { return !field.IsSetCrop() && IsInReach(field); });
    Ref<ProductionItem> seed =
        empty.size() ? BestOf(ProductionItemHolder::INSTANCE->FindByDecoId(Deco::ID_HATAKE)) : nullptr;
    if (!seed) return false;
    GoBack();
    LookAt(*empty[0]);
    Tap(PlaceOf(*empty[0]));
    AwaitRow("UiCropPlant");
    std::string packet = "Seed" + std::to_string(seed->id);
    if (!CanTap(packet) && CanTap("UiCropPlant/BtnRight")) Touch("UiCropPlant/BtnRight");
    Await(packet);
    int lacking = Needs().Lacking(seed->id), fields = lacking ? lacking : 3;
    std::vector<Vec2> way{PlaceOf(packet)};
    for (const auto& field : empty)
        if (int(way.size()) <= std::min(fields, UserDataManager::GetCoin() / std::max(seed->coin_cost, 1)))
            way.push_back(PlaceOf(*field));
    Sweep(way);
    Run(0.5f);
    Did("sowing " + std::to_string(seed->id));
    return true;
}

// Each look of a tree bears its own fruit: fruit that is needed comes first, even if it takes longer.
int Person::FruitOf(const TreeDecoObject& tree) {
    Needs needs;
    int best = tree.GetCreateItemId();
    for (int look : UiTreeHarvest::LooksOf(tree)) {
        int fruit = ProductionItemHolder::INSTANCE->FindByDecoId(look)[0]->id;
        if (needs.Lacking(fruit) > needs.Lacking(best)) best = fruit;
    }
    return best;
}
bool Person::Pick() {
    constexpr int FRUITS = 3;
    auto ripe = OnFarm<TreeDecoObject>([](auto& tree) {
        return IsInReach(tree) && !UserDataManager::CanNotHarvestTreeItem(tree.Placed(), FruitOf(tree));
    });
    if (!ripe.size() || RoomInStore() < FRUITS) return false;
    GoBack();
    LookAt(*ripe[0]);
    Tap(PlaceOf(*ripe[0]));
    AwaitRow("UiTreeHarvest");
    std::string basket = "Basket" + std::to_string(FruitOf(*ripe[0]));
    Await(basket);
    Sweep({PlaceOf(basket), PlaceOf(*ripe[0])});
    Run(0.5f);
    Did("picking fruit");
    return true;
}

// ---- Barns and kitchens
bool Person::RunWorkshops() {
    auto houses = OnFarm<ProductionDecoObject>([](auto& house) {
        return IsInReach(house) && (house.GetState() == ProductionDecoObject::State::Idle ||
                                    house.GetState() == ProductionDecoObject::State::Production);
    });
    for (const auto& house : houses)
        if (Serve(*house)) return true;
    return false;
}
bool Person::Serve(ProductionDecoObject& house) {
    Workshop shop = Workshop::Own(house.decoId, house.GetGridX(), house.GetGridY());
    auto next = [&] { return shop.HasFreeSlot() && shop.HasRoom(1) ? BestOf(shop.Products()) : nullptr; };
    bool canCollect = shop.FinishedGoods() && RoomInStore() > 0;
    if (!canCollect && !next()) return false;
    GoBack();
    LookAt(house);
    Tap(PlaceOf(house));
    Await("ProductionPopup/CompleateArea");
    Run(0.5f);
    if (canCollect) Collect(shop);
    if (!shop.IsKitchen() && next()) Feed(shop);
    for (Ref<ProductionItem> dish; shop.IsKitchen() && (dish = next());) {
        int before = shop.UsedSlots();
        Carry("Product" + std::to_string(dish->id), "ReservationContents/Character");
        if (shop.UsedSlots() == before) throw Distracted{"a dish isn't taken"};
        Did("cooking " + std::to_string(dish->id));
    }
    Touch("ProductionPopup/UiCloseButton");
    return true;
}
void Person::Collect(const Workshop& shop) {
    int count = std::min(shop.FinishedGoods(), RoomInStore());
    Await("Cell1");
    Sweep({PlaceOf("Cell1"), PlaceOf("Cell" + std::to_string(count))});
    Run(0.5f);
}
void Person::Feed(const Workshop& barn) {
    int product = barn.Products()[0]->id;
    std::vector<Vec2> way{PlaceOf("Product" + std::to_string(product))};
    for (int i = 0; i < barn.record->slots.size(); ++i)
        if (!barn.record->slots[i]->itemID) way.push_back(PlaceOf("Animal" + std::to_string(i + 1)));
    Sweep(way);
    Run(0.5f);
    Did("feeding for " + std::to_string(product));
}

// ---- Customers
static std::string slipOf(int slot) {
    return slot == 1 ? "OrderButton/RadioButton"
                     : "OrderButton (" + std::to_string(slot - 1) + ")/RadioButton";
}
bool Person::Deliver() {
    for (auto [slot, order] : UserDataManager::GetOrderDataDict()) {
        if (!order || !order->CheckUnlocked() || !order->ingredients.size()) continue;
        if (order->ingredients.find([](const Ref<OrderIngredient>& each) {
                return !UserDataManager::IsSufficientUseItemNum(each->itemId, each->amount);
            }))
            continue;
        Open(MainPage::Orders);
        Touch(slipOf(slot));
        Touch("OrderDetailsWindow/UiButtonOk");
        Did("an order");
        return true;
    }
    return false;
}
// Turns down an order that couldn't be filled for a quarter of an hour.
bool Person::TurnDown() {
    constexpr std::int64_t PATIENCE = 15 * 60000;
    for (auto [slot, order] : UserDataManager::GetOrderDataDict()) {
        if (!order || !order->CheckUnlocked() || Now() < orderSeen[order->id] + PATIENCE) continue;
        Open(MainPage::Orders);
        Touch(slipOf(slot));
        Touch("OrderDetailsWindow/BtnTrash");
        Did("turning an order down");
        return true;
    }
    return false;
}

// Sends the truck for a present, if it isn't under way. Presents that take no time come without it.
bool Person::SendForPresent() {
    int index = 0;
    for (const char* place : {"UiPresentButton", "UiPresentButton (1)", "UiPresentButton (2)"}) {
        Ref<PresentBox> box = UserDataManager::FindPresentBoxByIndex(index++);
        if (!box ||
            (UserDataManager::IsThereDeliveryPresent() && BoxHolder::INSTANCE->FindById(box->boxId)->hour))
            continue;
        Open(MainPage::Orders);
        Touch(place);
        Touch("UiBtnDeliver");
        Did("sending for a present");
        return true;
    }
    return false;
}
// Pays jewels for a faster delivery of the present, if there are plenty.
bool Person::HurryPresent() {
    constexpr int MANY = 25;
    if (!UserDataManager::IsThereDeliveryPresent() || UserDataManager::GetTotalJewel() < MANY) return false;
    Open(MainPage::Orders);
    Touch("BtnDeliveryPresent");
    Touch("BtnGetNow");
    Touch("TimeShortenDialogPopup/BtnUseCurrency");
    Run(1);
    Did("having a present at once");
    return true;
}
bool Person::OpenPresent() {
    Ref<PresentBox> box = UserDataManager::FindPresentBeingDelivered();
    if (!box || !box->HasDeliveryEnded()) return false;
    Open(MainPage::Orders);
    Touch("BtnDeliveryPresent");
    Run(1);
    Did("opening a present");
    return true;
}

// ---- Rewards
bool Person::TakeQuestRewards() {
    if (!UserDataManager::GetQuestData().find([](const Ref<QuestData>& quest) {
            return quest && quest->goal && quest->progress >= quest->goal;
        }))
        return false;
    Open(MainPage::Farm);
    Touch("BtnQuests");
    Await("UiQuestPopup/UiCloseButton");
    for (const char* panel : {"Panel0", "Panel1", "Panel2"})
        if (std::string button = std::string(panel) + "/Normal/Collect"; CanTap(button)) {
            Touch(button);
            Did("a quest's reward");
        }
    Run(1);
    GoBack();
    return true;
}

bool Person::TakeInbox() {
    int waiting = GameData::INSTANCE->inboxData->inboxes.size();
    if (!waiting || waiting == leftInInbox || !existsActive("BtnInbox")) return false;
    Open(MainPage::Farm);
    Touch("BtnInbox");
    Touch("UiInboxPopup/BtnTakeAll");
    Touch("UiInboxReceivedItemsPopup/Ok");
    leftInInbox = GameData::INSTANCE->inboxData->inboxes.size();
    GoBack();
    Did("taking presents from the inbox");
    return true;
}

// ---- The store
bool Person::EnlargeStore() {
    constexpr int HAMMER = 90006;
    Ref<Warehouse> next = UserDataManager::GetNextWarehouseLevel();
    if (!next || UserDataManager::GetItemCount(HAMMER) < next->required_item_num) return false;
    Open(MainPage::Items);
    Touch("UiItemArea/Tabs/Items");
    Touch("BtnWarehouseExtend");
    Run(0.5f);
    Touch("UiMovieOrHammerWarehouseExpansionPopup/HammerButton");
    Touch("UiWarehouseExtendedPopup/BtnExtended");
    Run(1);
    GoBack();
    Did("a larger store");
    return true;
}

bool Person::SellSurplus() {
    if (RoomInStore() >= NARROW) return false;
    Needs needs;
    int most = 0;
    for (auto [item, count] : UserDataManager::GetItemDict())
        if (UserDataManager::IsProductionItem(item) &&
            std::min(needs.Spare(item), count) > (most ? needs.Spare(most) : 1))
            most = item;
    if (!most) return false;
    Open(MainPage::Items);
    Touch("UiItemArea/Tabs/Items");
    std::string icon = "itemIcon_" + std::to_string(most);
    ScrollTo(icon);
    Touch(icon);
    Touch("BtnSell");
    GoBack();
    Did("selling what nobody wants");
    return true;
}
