#pragma once

#include "engine/base/List.h"
#include "engine/base/Set.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

struct TileData;

// The player's edits of the farm. They don't travel alone: each becomes a farm action of the next batch.
// Cells are those of the deco's anchor.

struct PlaceDecoReq {
    std::string updatedStatus = Now::Digest();
    int decoId = 0;
    bool flip = false;
    int x = 0, y = 0;
    int userId = Now::UserId();
    std::int64_t buildStartTime = 0;  // of a facility, which takes time to build
};
struct MoveDecoReq {
    int arrangeDecoId = 0;  // the deco, perhaps another variant of it than before
    int currentX = 0, currentY = 0;
    bool flip = false;
    int previousX = 0, previousY = 0;
    int userId = Now::UserId();
};
struct PutAwayDecoReq {
    std::string updatedStatus = Now::Digest();
    int x = 0, y = 0;
    int userId = Now::UserId();
};
struct PlantSeedReq {
    std::string updatedStatus = Now::Digest();
    int itemId = 0;
    std::int64_t plantedAt = Now::Time();
    int x = 0, y = 0;
    int userId = Now::UserId();
};
struct ShortenSeedGrowthReq {
    std::string updatedStatus = Now::Digest();
    std::int64_t shortenedAt = 0;
    int x = 0, y = 0;
    int userId = Now::UserId();
    int itemId = 0;  // the crop that the player saw there; 0 from older versions of the game
    int jewels = 0;  // the price that the player has agreed to
};
struct ShortenSeedGrowthWithVideoReq {
    std::int64_t shortenedAt = Now::Time();
    int x = 0, y = 0;
    int userId = Now::UserId();
};
struct HarvestPlantReq {
    std::string updatedStatus = Now::Digest();
    std::int64_t harvestedAt = Now::Time();
    int x = 0, y = 0;
    int userId = Now::UserId();
};
struct ExpandFarmReq {
    std::string updatedStatus = Now::Digest();
    std::int64_t expandedAt = Now::Time();
    int expansionId = 0;
    int userId = Now::UserId();
};
struct TakeProductionItemTreeReq {
    std::string updatedStatus = Now::Digest();
    std::int64_t acquiredAt = Now::Time();
    int x = 0, y = 0;
    int userId = Now::UserId();
};
struct ShortenProductionTreeReq {
    std::string updatedStatus = Now::Digest();
    std::int64_t shortenedAt = 0;
    int x = 0, y = 0;
    int userId = Now::UserId();
    int itemId = 0;  // this and `jewels` as in ShortenSeedGrowthReq
    int jewels = 0;
};
struct ShortenProductionTreeVideoReq {
    std::int64_t shortenedAt = Now::Time();
    int x = 0, y = 0;
    int userId = Now::UserId();
};
struct StartProductionItemTreeReq {
    std::int64_t startedAt = Now::Time();
    int x = 0, y = 0;
    int userId = Now::UserId();
};

// One edit of the farm.
struct FarmAction {
    std::string action;  // the JSON text of its record, such as a PlaceDecoReq
    std::string type;    // one of FarmActionType, which says what record that is
    // The name of this edit, by which the server recognises it if it is sent again: the run of the game that
    // made it, and its number in that run. 0 from older versions of the game.
    std::int64_t run = 0;
    int number = 0;
};
namespace FarmActionType {
inline constexpr const char *DECO_CREATE = "deco-create", *DECO_MOVE = "deco-move",
                            *DECO_REMOVE = "deco-remove", *PLANT_CREATE = "plant-create",
                            *PLANT_SHORTEN = "plant-shorten", *PLANT_VIDEO_SHORTEN = "plant-video-shorten",
                            *PLANT_HARVEST = "plant-harvest", *TILE_EXPAND = "tile-expand",
                            *TREE_ACQUIRE = "tree-acquire", *TREE_SHORTEN = "tree-shorten",
                            *TREE_VIDEO_SHORTEN = "tree-video-shorten", *TREE_START = "tree-start";
}

struct UpdateFarmReq {
    List<Ref<FarmAction>> actions;  // in the order in which the player made them
    int userId = Now::UserId();
    // The actions belong to an earlier session, and what paid for them may have been lost with it. So what
    // coins and items at hand don't cover isn't bought for jewels, but refused.
    bool isLate = false;
};
struct UpdateFarmRes : ApiResponse {
    int refused = 0;  // how many actions broke a rule of the game; all others are done
};

struct GetCoreDataReq {
    int userId = Now::UserId();
};
struct GetCoreDataRes : ApiResponse {
    Set<int> expansion;
    std::string farmName;
    int playerCoin = 0;
    int playerJewelFree = 0, playerJewelPay = 0;
    int playerLevel = 0;
    int playerXp = 0;
    int loadingCardIndex = 0;  // nothing reads it
};
struct GetTileDataReq {
    int userId = Now::UserId();
};
struct GetTileDataRes : ApiResponse {
    List<Ref<TileData>> tileData;
};

struct FarmBackGroundUpdateReq {
    int farmBackgroundID = 0;  // 1 is the one that every farm has
    int userId = 0;
};

namespace Api {
inline const Endpoint<UpdateFarmReq, UpdateFarmRes> UpdateFarm{"api/v1/farm/update"};
inline const Endpoint<GetCoreDataReq, GetCoreDataRes> GetCoreData{"api/v1/core-data/show"};
inline const Endpoint<GetTileDataReq, GetTileDataRes> GetTileData{"api/v1/tiles/show"};
inline const Endpoint<FarmBackGroundUpdateReq, ApiResponse> FarmBackGroundUpdate{
    "api/v1/farm/background/update"};
}  // namespace Api
