#pragma once

#include "engine/base/List.h"
#include "engine/base/Map.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

struct SpecialItemStatus;
struct SpecialItemStatusEntity;
struct WelcomePackageData;

// What the player holds: items, decos, cards and their marks; the level; and moving the account to another
// device.

struct GetItemListReq {
    int userId = Now::UserId();
};
struct GetItemListRes : ApiResponse {
    Map<int, int> playerItems;
};
struct SellItemReq {
    std::string updatedStatus = Now::Digest();
    int acquiredCoin = 0;
    Map<int, int> soldItems;  // how many of each item
    int userId = Now::UserId();
};
struct SellSpecialItemReq {
    std::string updatedStatus = Now::Digest();
    Map<int, int> soldItems;
    int userId = Now::UserId();
};
struct UseSpecialReq {
    std::string updatedStatus = Now::Digest();
    int itemId = 0;
    int userId = Now::UserId();
};
struct UseSpecialRes : ApiResponse {
    Ref<SpecialItemStatus> specialItemStatus;
};
struct GetSpecialItemStatusDataRes : ApiResponse {
    Ref<SpecialItemStatusEntity> specialItemStatusData;
};

struct GetDecoListReq {
    int userId = Now::UserId();
};
struct GetDecoListRes : ApiResponse {
    List<int> newPlayerDecos;
    Map<int, int> playerDecos;
};
struct RemoveDecoNewReq {
    List<int> decoIds;  // no longer new
    int userId = Now::UserId();
};
struct FavoriteDecoReq {
    Map<int, bool> decos;  // false takes the mark away
    int userId = Now::UserId();
};
struct GetDecoRanksReq {
    int userId = Now::SavedUserId();
};
struct GetDecoRanksRes : ApiResponse {
    Map<int, int> decoRanks;
};
struct RankUpDecoReq {
    std::string updatedStatus = Now::Digest();
    int newRank = 0;
    int originalDecoId = 0;
    int userId = Now::UserId();
};
struct RankUpDecoRes : ApiResponse {
    int cardId = 0;  // the card that came with the rank
};
struct BuyDecoReq {
    int userId = Now::UserId();
    std::string updatedStatus = Now::Digest();
    int decoId = 0;
};
struct DecoRecycleReq {
    int decoCount = 0;
    int decoId = 0;
    std::int64_t recycledAt = 0;
    int userId = Now::UserId();
    std::string updatedStatus = Now::Digest();
};

struct GetCardListReq {
    int userId = Now::UserId();
};
struct GetCardListRes : ApiResponse {
    List<int> ownCards;
};
struct RemoveCardNewReq {
    int userId = Now::UserId();
    List<int> cardIDs;  // no longer new
};

struct LevelUpReq {
    std::string updatedStatus = Now::Digest();
    int newLv = 0;
    int userId = Now::UserId();
};
struct LevelUpRes : ApiResponse {
    Ref<WelcomePackageData> welcomePackageData;  // the packages now on offer
};

// The old device shows a code; the new one enters it with the account's id and gets a device id for it.
struct GetModelChangeTokenReq {
    int userId = Now::UserId();
    std::string token{};  // the code that the old device shows; it stays the same while it is valid
};
struct GetModelChangeTokenRes : ApiResponse {
    std::string token;
};
struct ModelChangeReq {
    int userId = Now::SavedUserId();  // the account that this device had before
    std::string token;
    int originalUserId = 0;  // the account to take over
};
struct ModelChangeRes : ApiResponse {
    std::string uuid;            // empty for a wrong code
    bool isTokenUsedUp = false;  // too many wrong codes were entered: the old device shows a new one
};

namespace Api {
inline const Endpoint<GetItemListReq, GetItemListRes> GetItemList{"api/v1/items/show"};
inline const Endpoint<SellItemReq, ApiResponse> SellItem{"api/v1/items/sell"};
inline const Endpoint<SellSpecialItemReq, ApiResponse> SellSpecialItem{"api/v1/items/special/sell"};
inline const Endpoint<UseSpecialReq, UseSpecialRes> UseSpecial{"api/v1/items/special/use"};
inline const Endpoint<ApiRequest, GetSpecialItemStatusDataRes> GetSpecialItemStatusData{
    "api/v1/items/special/show"};

inline const Endpoint<GetDecoListReq, GetDecoListRes> GetDecoList{"api/v1/decos/show"};
inline const Endpoint<RemoveDecoNewReq, ApiResponse> RemoveDecoNew{"api/v1/decos/check",
                                                                   {.isDoneOffline = true}};
inline const Endpoint<FavoriteDecoReq, ApiResponse> FavoriteDeco{"api/v1/decos/favorite"};
inline const Endpoint<GetDecoRanksReq, GetDecoRanksRes> GetDecoRanks{"api/v1/decos/rank/show"};
inline const Endpoint<RankUpDecoReq, RankUpDecoRes> RankUpDeco{"api/v1/decos/rank/rank-up"};
inline const Endpoint<BuyDecoReq, ApiResponse> BuyDeco{"api/v1/decos/buy"};
inline const Endpoint<DecoRecycleReq, ApiResponse> DecoRecycle{"api/v1/recycle/deco"};

inline const Endpoint<GetCardListReq, GetCardListRes> GetCardList{"api/v1/cards/show"};
inline const Endpoint<RemoveCardNewReq, ApiResponse> RemoveCardNew{"api/v1/cards/check"};

inline const Endpoint<LevelUpReq, LevelUpRes> LevelUp{"api/v1/lvup"};

inline const Endpoint<GetModelChangeTokenReq, GetModelChangeTokenRes> GetModelChangeToken{
    "api/v1/model-change/show"};
inline const Endpoint<ModelChangeReq, ModelChangeRes> ModelChange{"api/v1/model-change/change",
                                                                  {.ignoresVersions = true}};
}  // namespace Api
