#include "FarmActions.h"

#include <algorithm>
#include <functional>
#include <map>
#include <set>

#include "Balance.h"
#include "Refusal.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/FarmSize.h"
#include "core/Shortage.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ExpansionCostHolder.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "net/wire/FarmApi.h"

namespace {

std::string cell(int x, int y) { return std::to_string(x) + ", " + std::to_string(y); }

struct Batch {
    bool isLate = false;
    int refused = 0;
    std::set<std::string> refusedCells;  // where edits were refused

    // An earlier edit was refused or lost, so the farm may differ from the one that the player saw.
    bool hasGaps() const { return isLate || refused; }
} batch;  // the current one

// ---- What edits cost. Nobody pays jewels without having agreed to it.
void pay(const Map<int, int>& items, int coins) {
    Shortage missing = Shortage::Of(items, coins);
    Rules::demand(!batch.isLate || !missing, "it came late, and what it costs isn't there any more");
    Rules::demand(missing.CalcCost() <= UserDataManager::GetTotalJewel(), "the player can't pay for it");
    Rules::payCoins(coins);
    for (auto [id, count] : items) Rules::payItems(id, count);
}
// Takes the jewels for ripening something at once, and returns how many. Refuses if something else grows
// there than the player saw: an edit may have been refused, or the player was on another device since.
template <class Request>
int payToRipen(const Request& request, int itemId, std::int64_t end) {
    int jewels = Rules::jewelsFor(end, request.shortenedAt);
    std::string at = cell(request.x, request.y);
    Rules::demand(!jewels || !batch.refusedCells.count(at), "an edit at " + at + " was refused before");
    if (request.itemId) {  // 0 from older versions of the game, which don't tell the price either
        Rules::demand(request.itemId == itemId, "something else grows at " + at);
        Rules::demand(Rules::jewelsFor(end - Rules::LEEWAY, request.shortenedAt) <= request.jewels,
                      "to ripen what grows at " + at + " costs more than the player has agreed to");
        jewels = std::min(jewels, request.jewels);
    }
    Rules::payJewels(jewels);
    return jewels;
}

// A late edit's digest describes counts that were lost with its session, so there is nothing to compare.
void compare(const std::string& digest, const UpdatedStatus& changed, const std::string& action) {
    if (!batch.isLate) Balance::compare(digest, changed, action);
}

// ---- The ground
Ref<Deco> decoOf(int id) {
    Ref<Deco> deco = DecoHolder::INSTANCE->FindById(id);
    Rules::demand(bool(deco), "there is no deco " + std::to_string(id));
    return deco;
}

int areaOf(int x, int y) {
    constexpr int SIDE = Expansion::EXPANSION_AREA_SIZE;
    return CommonUtil::GetExpansionId(x / SIDE * SIDE, y / SIDE * SIDE);
}

void demandOwnLand(int x, int y, int size) {
    Rules::demand(x >= 0 && y >= 0 && x <= FarmSize::COLUMNS - size && y <= FarmSize::ROWS - size,
                  cell(x, y) + " is off the farm");
    for (int row = y; row < y + size; ++row)
        for (int column = x; column < x + size; ++column)
            Rules::demand(UserDataManager::IsExpanded(areaOf(column, row)),
                          cell(column, row) + " is land that the player doesn't own");
}

// The deco at a cell; the later one, if there are two. Null when only the client has one there: its farm
// differs from this one until it logs in again.
Ref<TileData> tileAt(int x, int y) {
    List<Ref<TileData>> tiles = UserDataManager::GetTileDataList();
    for (int i = tiles.size(); i-- > 0;)
        if (tiles[i]->x == x && tiles[i]->y == y) return tiles[i];
    demandOwnLand(x, y, 1);
    logWarning("Nothing stands at " + cell(x, y) + ", where the client sees something");
    return nullptr;
}

// After a refused or lost edit, refuses places where something stands: the player may not have seen it.
void demandRoom(int x, int y, int size, const Ref<TileData>& itself = nullptr) {
    if (!batch.hasGaps()) return;
    for (const Ref<TileData>& other : UserDataManager::GetTileDataList()) {
        Ref<Deco> deco = DecoHolder::INSTANCE->FindById(other->decoId);
        int otherSize = deco ? deco->size : 1;
        bool overlaps = x < other->x + otherSize && other->x < x + size && y < other->y + otherSize &&
                        other->y < y + size;
        Rules::demand(other == itself || !overlaps,
                      "an edit before was refused or lost, and something stands at " + cell(x, y));
    }
}

void putInStock(const Ref<TileData>& tile) {
    UserDataManager::AddDeco(tile->decoId, 1, true, true);
    UserDataManager::GetTileDataList().remove(tile);
}

// Returns a deco at the cell to stock. The client sees a free cell there if its farm differs from this one.
void clear(int x, int y) {
    Ref<TileData> other = UserDataManager::GetTileDataList().find(
        [x, y](const Ref<TileData>& tile) { return tile->x == x && tile->y == y; });
    if (!other) return;
    logWarning("Something stands at " + cell(x, y) + " already; it goes back to stock");
    putInStock(other);
}

UpdatedStatus countsWithDeco(int decoId) {
    UpdatedStatus counts;
    counts.UpdateDeco(UserDataManager::GetDecoStockId(decoId));
    return counts;
}
UpdatedStatus countsWithItem(int itemId) {
    UpdatedStatus counts;
    counts.UpdateItem(itemId);
    return counts;
}

// ---- Decos
void startBuilding(const PlaceDecoReq& placed) {
    Ref<ProductionBase> facility =
        ProductionBaseHolder::INSTANCE->FindById(UserDataManager::GetDecoBaseId(placed.decoId));
    if (!facility ||
        (facility->type != ProductionType::Husbandry && facility->type != ProductionType::Kitchen))
        return;
    Ref<ProductionFacilityData> record = make<ProductionFacilityData>();
    record->decoId = placed.decoId;
    record->x = placed.x;
    record->y = placed.y;
    record->grade = UserDataManager::GetFunctionGrade(UserDataManager::GetDecoOriginId(placed.decoId));
    record->buildStartTime = Rules::timeOf(placed.buildStartTime);
    record->buildEndTime = record->buildStartTime + facility->build_time * std::int64_t(1000);
    UserDataManager::AddProductionBuildTime(record);
}

void put(const PlaceDecoReq& request) {
    int size = decoOf(request.decoId)->size;
    demandOwnLand(request.x, request.y, size);
    demandRoom(request.x, request.y, size);
    Rules::payDecos(request.decoId, 1);
    clear(request.x, request.y);
    Ref<TileData> tile = make<TileData>(request.decoId, request.x, request.y);
    tile->flip = request.flip;
    UserDataManager::SetTile(tile);
    startBuilding(request);
}

void place(const PlaceDecoReq& request) {
    put(request);
    compare(request.updatedStatus, countsWithDeco(request.decoId), "placing a deco");
}

void move(const MoveDecoReq& request) {
    Ref<TileData> tile = tileAt(request.previousX, request.previousY);
    if (!tile) return;
    int size = decoOf(request.arrangeDecoId)->size;
    demandOwnLand(request.currentX, request.currentY, size);
    Rules::demand(UserDataManager::GetDecoStockId(request.arrangeDecoId) ==
                      UserDataManager::GetDecoStockId(tile->decoId),
                  "deco " + std::to_string(tile->decoId) + " can't become deco " +
                      std::to_string(request.arrangeDecoId));
    if (request.currentX != tile->x || request.currentY != tile->y) {
        demandRoom(request.currentX, request.currentY, size, tile);
        clear(request.currentX, request.currentY);
    }
    tile->decoId = request.arrangeDecoId;
    tile->x = request.currentX;
    tile->y = request.currentY;
    tile->flip = request.flip;
    PlacedDeco moved{tile->decoId, tile->x, tile->y};
    UserDataManager::ChangeBuildPosition(moved, request.previousX, request.previousY);
    UserDataManager::ChangeProductionAnimalPosition(moved, request.previousX, request.previousY);
    UserDataManager::ChangeProductionKitchenPosition(moved, request.previousX, request.previousY);
    UserDataManager::ChangeProductionTreePosition(moved, request.previousX, request.previousY);
    UserDataManager::ChangeProductionTreeItemID(moved);
}

void putAway(const PutAwayDecoReq& request) {
    Ref<TileData> tile = tileAt(request.x, request.y);
    if (!tile) return;
    Rules::demand(!batch.hasGaps() || (decoOf(tile->decoId)->box_flag && tile->cropId <= 0),
                  "an edit before was refused or lost, and what stands at " + cell(request.x, request.y) +
                      " would be lost, too");
    putInStock(tile);
    compare(request.updatedStatus, countsWithDeco(tile->decoId), "putting a deco away");
}

// ---- Crops
Ref<TileData> cropAt(int x, int y) {
    Ref<TileData> field = tileAt(x, y);
    if (field) Rules::demand(field->cropId > 0, "nothing grows at " + cell(x, y));
    return field;
}

void plant(const PlantSeedReq& request) {
    Ref<TileData> field = tileAt(request.x, request.y);
    if (!field) return;
    Ref<ProductionItem> seed = ProductionItemHolder::INSTANCE->FindById(request.itemId);
    Rules::demand(seed && seed->deco_id == field->decoId,
                  "item " + std::to_string(request.itemId) + " doesn't grow there");
    Rules::demand(seed->unlock_lv <= UserDataManager::GetLevel(),
                  "item " + std::to_string(seed->id) + " is still locked");
    Rules::demand(field->cropId <= 0, "something grows at " + cell(request.x, request.y) + " already");
    pay({}, seed->coin_cost);
    field->cropId = seed->id;
    field->cropTime = Rules::timeOf(request.plantedAt) + seed->time * std::int64_t(1000);
    compare(request.updatedStatus, {}, "planting");
}

void harvest(const HarvestPlantReq& request) {
    Ref<TileData> field = cropAt(request.x, request.y);
    if (!field) return;
    Rules::demand(Rules::isOver(field->cropTime),
                  "the crop at " + cell(request.x, request.y) + " isn't ripe");
    bool isDoubled = UserDataManager::IsBoosted(Boost::DOUBLE_CROPS, Rules::timeOf(request.harvestedAt));
    int cropId = field->cropId, count = isDoubled ? 2 : 1;
    Rules::demandRoomInWarehouse(count);
    field->cropId = TileData::NO_CROP;
    field->cropTime = 0;
    UserDataManager::AddItem(cropId, count, true);
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_FACILITY, field->decoId, count);
    if (Ref<ProductionItem> crop = ProductionItemHolder::INSTANCE->FindById(cropId))
        UserDataManager::AddExp(crop->xp);
    compare(request.updatedStatus, countsWithItem(cropId), "a harvest");
}

void ripenForJewels(const ShortenSeedGrowthReq& request) {
    Ref<TileData> field = cropAt(request.x, request.y);
    if (!field) return;
    payToRipen(request, field->cropId, field->cropTime);
    field->cropTime = 0;
    compare(request.updatedStatus, {}, "ripening a crop");
}

void ripenByVideo(const ShortenSeedGrowthWithVideoReq& request) {
    Ref<TileData> field = cropAt(request.x, request.y);
    if (!field) return;
    Rules::watchVideo(RewardVideoType::CROP_SHORTEN, request.shortenedAt);
    field->cropTime = 0;
}

// ---- Fruit trees. A tree without ProductionTreeData is ripe.
struct Tree {
    int decoId = 0;
    Ref<ProductionItem> fruit;
    Ref<ProductionTreeData> growth;

    std::int64_t end() const {
        return growth->startTime ? growth->startTime + fruit->time * std::int64_t(1000) : 0;
    }
    void restart(std::int64_t at) const {
        growth->startTime = Rules::timeOf(at);
        growth->endTime = end();
    }
    void ripen() const { growth->startTime = growth->endTime = 0; }
    // Shortens the wait by what was paid for, while ripen() ends it for all looks of the tree: after hurry(),
    // a look whose fruit takes longer may still need time.
    void hurry(int jewels) const {
        growth->startTime -= UserDataManager::GetTimeForJewels(jewels, end() - CommonUtil::DeviceTime());
        growth->endTime = end();
    }
};

Tree treeAt(int x, int y) {
    Ref<TileData> tile = tileAt(x, y);
    if (!tile) return {};
    List<Ref<ProductionItem>> fruits = ProductionItemHolder::INSTANCE->FindByDecoId(tile->decoId);
    Ref<ProductionBase> base =
        ProductionBaseHolder::INSTANCE->FindById(UserDataManager::GetDecoBaseId(tile->decoId));
    Rules::demand(base && base->type == ProductionType::Tree && fruits.size(),
                  "no fruit tree stands at " + cell(x, y));
    Ref<ProductionTreeData> growth = UserDataManager::GetProductionTreeData(x, y);
    if (!growth) {
        growth = make<ProductionTreeData>();
        growth->itemId = fruits[0]->id;
        growth->x = x;
        growth->y = y;
        UserDataManager::AddProductionTree(growth);
    }
    return {tile->decoId, fruits[0], growth};
}

void pick(const TakeProductionItemTreeReq& request) {
    Tree tree = treeAt(request.x, request.y);
    if (!tree.growth) return;
    Rules::demand(Rules::isOver(tree.end()), "the tree at " + cell(request.x, request.y) + " isn't ripe");
    int count = setting("tree_acquire_count");
    Rules::demandRoomInWarehouse(count);
    UserDataManager::AddExp(count * tree.fruit->xp);
    UserDataManager::AddItem(tree.fruit->id, count, true);
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_FACILITY, tree.decoId, count);
    tree.restart(request.acquiredAt);
    compare(request.updatedStatus, countsWithItem(tree.fruit->id), "picking fruit");
}

// The client sends this action right after picking the fruit. If the picking was refused, the tree keeps its
// fruit.
void growAgain(const StartProductionItemTreeReq& request) {
    if (batch.refusedCells.count(cell(request.x, request.y))) return;
    Tree tree = treeAt(request.x, request.y);
    if (tree.growth && !Rules::isOver(tree.end())) tree.restart(request.startedAt);
}

void ripenTreeForJewels(const ShortenProductionTreeReq& request) {
    Tree tree = treeAt(request.x, request.y);
    if (!tree.growth) return;
    tree.hurry(payToRipen(request, tree.fruit->id, tree.end()));
    compare(request.updatedStatus, {}, "ripening a tree");
}

void ripenTreeByVideo(const ShortenProductionTreeVideoReq& request) {
    Tree tree = treeAt(request.x, request.y);
    if (!tree.growth) return;
    Rules::watchVideo(RewardVideoType::TREE_SHORTEN, request.shortenedAt);
    tree.ripen();
}

// ---- New land
void openLand(const ExpandFarmReq& request) {
    int id = request.expansionId;
    Ref<Expansion> area = ExpansionHolder::INSTANCE->FindById(id);
    Rules::demand(area && !area->cant_unlock, "area " + std::to_string(id) + " can't be opened");
    Rules::demand(!UserDataManager::IsExpanded(id), "area " + std::to_string(id) + " is open already");
    constexpr int RIGHT = 5, DOWN = 5000;  // from an area's id to those of its neighbours
    Rules::demand(UserDataManager::IsExpanded(id + RIGHT) || UserDataManager::IsExpanded(id - RIGHT) ||
                      UserDataManager::IsExpanded(id + DOWN) || UserDataManager::IsExpanded(id - DOWN),
                  "area " + std::to_string(id) + " isn't next to the player's land");
    Rules::demand(UserDataManager::CanExpandAtLevel(), "the level allows no further area");

    int shovel = setting("farm_expansion_item_id");
    int shovels = ExpansionCostHolder::INSTANCE->GetExpansionItemNum();
    int coins = UserDataManager::GetExpansionCost();
    Map<int, int> needed;
    needed.set(shovel, shovels);
    pay(needed, coins);
    UserDataManager::SetExpansionId(id);
    if (area->deco_id) {  // the deco that stands on this area
        int x, y;
        CommonUtil::GetExpansionGridPosition(id, x, y);
        UserDataManager::SetTile(make<TileData>(area->deco_id, x, y));
    }
    UpdatedStatus counts;
    if (shovels) counts.UpdateItem(shovel);
    compare(request.updatedStatus, counts, "opening land");
}

// Makes a function that reads the request from JSON and calls `act`. It remembers the cell of a refused one.
template <class Request>
std::function<void(const std::string&)> with(void (*act)(const Request&)) {
    return [act](const std::string& json) {
        Request request;
        try {
            fromJson(json, &request, typeOf<Request>);
        } catch (const Error& error) {
            throw Refusal(Refusal::UNREADABLE, error.what());
        }
        try {
            act(request);
        } catch (const Refusal&) {
            if constexpr (requires { request.x, request.y; })
                batch.refusedCells.insert(cell(request.x, request.y));
            if constexpr (requires { request.currentX, request.currentY; })
                batch.refusedCells.insert(cell(request.currentX, request.currentY));
            throw;
        }
    };
}

const std::map<std::string, std::function<void(const std::string& json)>> actions{
    {FarmActionType::DECO_CREATE, with(place)},
    {FarmActionType::DECO_MOVE, with(move)},
    {FarmActionType::DECO_REMOVE, with(putAway)},
    {FarmActionType::PLANT_CREATE, with(plant)},
    {FarmActionType::PLANT_SHORTEN, with(ripenForJewels)},
    {FarmActionType::PLANT_VIDEO_SHORTEN, with(ripenByVideo)},
    {FarmActionType::PLANT_HARVEST, with(harvest)},
    {FarmActionType::TILE_EXPAND, with(openLand)},
    {FarmActionType::TREE_ACQUIRE, with(pick)},
    {FarmActionType::TREE_SHORTEN, with(ripenTreeForJewels)},
    {FarmActionType::TREE_VIDEO_SHORTEN, with(ripenTreeByVideo)},
    {FarmActionType::TREE_START, with(growAgain)},
};

void apply(const FarmAction& action) {
    auto found = actions.find(action.type);
    Rules::demand(found != actions.end(), "there is no farm action " + action.type);
    found->second(action.action);
}

}  // namespace

int FarmActions::apply(const UpdateFarmReq& request) {
    batch = {.isLate = request.isLate};
    for (const Ref<FarmAction>& action : request.actions) try {
            ::apply(*action);
        } catch (const Refusal& refusal) {
            ++batch.refused;
            logWarning(action->type + " refused: " + refusal.what());
        }
    return batch.refused;
}

void FarmActions::placeFinished(int decoId, int x, int y, bool flip) {
    batch = {};
    PlaceDecoReq request;
    request.decoId = decoId;
    request.x = x;
    request.y = y;
    request.flip = flip;
    put(request);
    UserDataManager::ProductionBuildEnd({decoId, x, y});
}
