#include "Farmer.h"

#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "core/tables/ProductionItemHolder.h"
#include "net/wire/FarmApi.h"

namespace {

Ref<TileData> tileAt(int x, int y) {
    return UserDataManager::GetTileDataList().find(
        [x, y](const Ref<TileData>& tile) { return tile->x == x && tile->y == y; });
}
std::string countsWithDeco(int decoId) {
    Ref<UpdatedStatus> counts = UpdatedStatus::Create();
    counts->UpdateDeco(UserDataManager::GetDecoStockId(decoId));
    return counts->ConvertToHash();
}

}  // namespace

void Farmer::Place(int decoId, int x, int y) const {
    UserDataManager::SetTile(make<TileData>(decoId, x, y, -1));
    UserDataManager::UseDeco(UserDataManager::GetDecoStockId(decoId), 1);
    PlaceDecoReq request;
    request.updatedStatus = countsWithDeco(decoId);
    request.decoId = decoId;
    request.x = x, request.y = y;
    network.PlaceDeco(request);
}

void Farmer::Move(int fromX, int fromY, int toX, int toY) const {
    Ref<TileData> tile = tileAt(fromX, fromY);
    tile->x = toX, tile->y = toY;
    MoveDecoReq request;
    request.arrangeDecoId = tile->decoId;
    request.previousX = fromX, request.previousY = fromY;
    request.currentX = toX, request.currentY = toY;
    request.flip = tile->flip;
    network.MoveDeco(request);
}

void Farmer::PutAway(int x, int y) const {
    int decoId = tileAt(x, y)->decoId;
    UserDataManager::AddDeco(decoId, 1, true, true);
    UserDataManager::RemoveTile(x, y);
    PutAwayDecoReq request;
    request.updatedStatus = countsWithDeco(decoId);
    request.x = x, request.y = y;
    network.PutAwayDeco(request);
}

void Farmer::Plant(int x, int y, int itemId) const {
    Ref<ProductionItem> seed = ProductionItemHolder::INSTANCE->FindById(itemId);
    tileAt(x, y)->cropId = itemId;
    tileAt(x, y)->cropTime = CommonUtil::DeviceTime() + seed->time * 1000;
    UserDataManager::UseCoin(seed->coin_cost);
    PlantSeedReq request;
    request.itemId = itemId;
    request.x = x, request.y = y;
    network.PlantSeed(request);
}

void Farmer::Harvest(int x, int y) const {
    int cropId = tileAt(x, y)->cropId;
    tileAt(x, y)->cropId = -1, tileAt(x, y)->cropTime = 0;
    UserDataManager::AddItem(cropId, 1, false);
    UserDataManager::AddExp(ProductionItemHolder::INSTANCE->FindById(cropId)->xp);
    Ref<UpdatedStatus> counts = UpdatedStatus::Create();
    counts->UpdateItem(cropId);
    HarvestPlantReq request;
    request.updatedStatus = counts->ConvertToHash();
    request.x = x, request.y = y;
    network.HarvestPlant(request);
}
