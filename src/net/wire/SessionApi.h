#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"
#include "net/wire/PomuNetworkError.h"

struct GameData;
struct MasterJson;
struct ServerAsset;
struct SyncEntity;

// The calls that lead from the title to the farm, in their order: find the player's farm on this server or
// create a user, begin a session, list the downloads, and log in, which brings the player's whole state and
// all tables. After that, Sync asks regularly what has changed.

// Asks which of this device's farms the server has.
struct FindFarmReq {
    std::int64_t question = 0;
    List<int> userIds;
};
struct FindFarmRes {
    std::int64_t question = 0;  // that of the request; 0 from older servers
    List<std::string> proofs;   // see FarmProof
};
struct CreateUserReq {
    int platform = 0;
    int lang = 0;  // 1 Japanese, 2 English, 3 Traditional Chinese
    std::string appVersion;
};
struct CreateUserRes : ApiResponse {
    int userId = 0;
    std::string uuid;  // the secret that proves, with the id, that this device owns the account
};
struct CreateSessionReq {
    int userId = Now::SavedUserId();
    std::string uuid;
    std::string appVersion;
};
struct GetAssetListReq {
    std::string appVersion;
    int userId = Now::SavedUserId();
    int platform = 0;
};
struct GetAssetListRes : ApiResponse {
    List<Ref<ServerAsset>> assetList;
};
struct LoginReq : ApiRequest {
    std::string appVersion;
    std::string deviceDetail;
    std::string lang;  // "EN", "JA" or "ZH_TW"
    int platform = 0;
};
struct LoginRes : ApiResponse {
    Ref<MasterJson> masterJson;
    Ref<GameData> gamedata;
};

struct SyncReq : ApiRequest {
    std::int64_t syncedAt = Now::Time();
};
struct SyncRes : ApiResponse {
    Ref<SyncEntity> syncData;
};

struct GetLinkListReq {};
struct GetLinkListRes : ApiResponse {
    std::string noticeUrl;
};

namespace Api {
inline const Endpoint<FindFarmReq, FindFarmRes> FindFarm{"api/v1/farm/find",
                                                         {.isEncrypted = false, .renewsSession = false}};
inline const Endpoint<CreateUserReq, CreateUserRes> CreateUser{
    "api/v1/users/create", {.isEncrypted = false, .renewsSession = false}};
inline const Endpoint<CreateSessionReq, ApiResponse> CreateSession{
    "api/v1/sessions/create", {.codes = {PomuNetworkError::UNKNOWN_PLAYER}, .isEncrypted = false}};
inline const Endpoint<GetAssetListReq, GetAssetListRes> GetAssetList{"api/v1/assets/metadata/show"};
inline const Endpoint<LoginReq, LoginRes> Login{"api/v1/login"};
inline const Endpoint<SyncReq, SyncRes> Sync{"api/v1/sync"};
inline const Endpoint<GetLinkListReq, GetLinkListRes> GetLinkList{"links", {.renewsSession = false}};
}  // namespace Api
