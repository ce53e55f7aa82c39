/*
 * Changes the tables held by UserDataManager, fills a request and hands it to the network member.
 * Where a request carries updatedStatus, the status is gathered after the local change, so these
 * steps can't be swapped. Deliver and RaiseLevel attach the caller's callback to the answer; the
 * other actions send and return. The actions on land take the x and y that a tile is stored under.
 */
#include "Farmer.h"

#include "core/CommonUtil.h"
#include "core/LevelRise.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/Workshop.h"
#include "core/records/OrderEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "net/wire/FarmApi.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/OrderApi.h"
#include "net/wire/ProductionApi.h"

namespace {

// Compares with the stored position only, so a deco wider than one cell is found by its corner and
// not by the other cells it covers. Callers use the result at once and need a tile to be there;
// what they write through it changes the listed tile.
Ref<TileData> tileAt(int x, int y) {
    return UserDataManager::GetTileDataList().find(
        [x, y](const Ref<TileData>& tile) { return tile->x == x && tile->y == y; });
}
// Goes through the stock id, the same one that Place spends from, so the status covers the entry
// that changed. Call it after the stock was changed.
std::string countsWithDeco(int decoId) {
    Ref<UpdatedStatus> counts = UpdatedStatus::Create();
    counts->UpdateDeco(UserDataManager::GetDecoStockId(decoId));
    return counts->ConvertToHash();
}

}  // namespace

void Farmer::Place(int decoId, int x, int y) const {
    UserDataManager::SetTile(make<TileData>(decoId, x, y));
    UserDataManager::UseDeco(UserDataManager::GetDecoStockId(decoId), 1);
    PlaceDecoReq request;
    request.updatedStatus = countsWithDeco(decoId);
    request.decoId = decoId;
    request.x = x;
    request.y = y;
    request.buildStartTime = CommonUtil::DeviceTime();
    network.PlaceDeco(request);
}

void Farmer::Move(int fromX, int fromY, int toX, int toY) const {
    // Searched before the coordinates change, because the search goes by the old cell. Afterwards
    // the old position is left only in the parameters, which the request takes it from.
    Ref<TileData> tile = tileAt(fromX, fromY);
    tile->x = toX;
    tile->y = toY;
    MoveDecoReq request;
    request.arrangeDecoId = tile->decoId;
    request.previousX = fromX;
    request.previousY = fromY;
    request.currentX = toX;
    request.currentY = toY;
    request.flip = tile->flip;
    network.MoveDeco(request);
}

void Farmer::PutAway(int x, int y) const {
    // Read before RemoveTile, since the cell has no tile to ask afterwards.
    int decoId = tileAt(x, y)->decoId;
    UserDataManager::AddDeco(decoId, 1, true, true);
    UserDataManager::RemoveTile(x, y);
    PutAwayDecoReq request;
    request.updatedStatus = countsWithDeco(decoId);
    request.x = x;
    request.y = y;
    network.PutAwayDeco(request);
}

void Farmer::Plant(int x, int y, int itemId) const {
    Ref<ProductionItem> seed = ProductionItemHolder::INSTANCE->FindById(itemId);
    tileAt(x, y)->cropId = itemId;
    // The growing time is in seconds and the clock in milliseconds: a seed that takes 90 seconds
    // is ripe 90,000 after now. The field holds the end of the growth, not its start.
    tileAt(x, y)->cropTime = CommonUtil::DeviceTime() + seed->time * 1000;
    UserDataManager::UseCoin(seed->coin_cost);
    PlantSeedReq request;
    request.itemId = itemId;
    request.x = x;
    request.y = y;
    network.PlantSeed(request);
}

void Farmer::Harvest(int x, int y) const {
    // Kept aside because the tile is cleared next, while the item, the experience and the status
    // still need the id.
    int cropId = tileAt(x, y)->cropId;
    tileAt(x, y)->cropId = -1;
    tileAt(x, y)->cropTime = 0;
    UserDataManager::AddItem(cropId, 1, false);
    UserDataManager::AddExp(ProductionItemHolder::INSTANCE->FindById(cropId)->xp);
    Ref<UpdatedStatus> counts = UpdatedStatus::Create();
    counts->UpdateItem(cropId);
    HarvestPlantReq request;
    request.updatedStatus = counts->ConvertToHash();
    request.x = x;
    request.y = y;
    network.HarvestPlant(request);
}

// ---- The cow barn, with one cow at work at a time
void Farmer::FeedCow(int x, int y) const {
    Workshop barn = Workshop::Own(tileAt(x, y)->decoId, x, y);
    // The slot fed here and the one named in slotIndexes have to agree.
    barn.Feed(0, CommonUtil::DeviceTime());
    StartProductionItemAnimalReq request;
    request.slotIndexes = {0};
    request.x = x;
    request.y = y;
    network.StartProductionItemAnimal(request);
}

void Farmer::CollectMilk(int x, int y) const {
    Workshop barn = Workshop::Own(tileAt(x, y)->decoId, x, y);
    // Settled up to now first, so that the finished milk is on the showcase when position 0 is
    // taken.
    barn.Settle(CommonUtil::DeviceTime());
    barn.Give(*barn.Products()[0], 1);
    barn.TakeFromShowcase({0});
    Ref<UpdatedStatus> counts = UpdatedStatus::Create();
    // Names the milk outright while Give takes the barn's first product, so the two agree only for
    // a barn whose first product is milk.
    counts->UpdateItem(MILK);
    TakeProductionItemAnimalReq request;
    request.updatedStatus = counts->ConvertToHash();
    request.count = 1;
    request.x = x;
    request.y = y;
    network.TakeProductionItemAnimal(request);
}

// ---- Customers
void Farmer::Deliver(int slot, const NetworkCallback& callback) const {
    // The reference is held through DeliverOrder, so the ingredients can still be listed for the
    // status. The slot number also goes out as the request's orderId.
    Ref<OrderData> order = UserDataManager::GetOrderData(slot);
    UserDataManager::AddOrderHeart();
    UserDataManager::DeliverOrder(*order, CommonUtil::DeviceTime());
    Ref<UpdatedStatus> counts = UpdatedStatus::Create();
    for (const Ref<OrderIngredient>& each : order->ingredients) counts->UpdateItem(each->itemId);
    PlaceOrderReq request;
    request.updatedStatus = counts->ConvertToHash();
    request.deliveredAt = CommonUtil::DeviceTime();
    request.orderId = slot;
    network.PlaceOrder(request, false).Then(callback);
}

void Farmer::RaiseLevel(const NetworkCallback& callback) const {
    LevelRise rise;
    LevelUpReq request;
    // Do hands back the status for the request, and the id of next is the level that the server is
    // told.
    request.updatedStatus = rise.Do()->ConvertToHash();
    request.newLv = rise.next->id;
    network.IncreasePlayerLevel(request).Then(callback);
}
