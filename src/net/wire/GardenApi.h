#pragma once

#include "core/records/SecretGardenData.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

// The secret flower garden and its picture book. Each change to a flowerbed is answered with the whole
// garden.

struct SecretGardenRes : ApiResponse {
    Ref<SecretGardenData> gardenData;
};
struct SecretGardenShowReq {
    int userId = Now::UserId();
};
struct SecretGardenPlantReq {
    Fertiliser fertilizeMethod{};
    int flowerGrowthID = 0;  // the sown seed
    int index = 0;           // the flowerbed
    bool isFertilized = false;
    std::string updatedStatus;
    int userId = Now::UserId();
};
struct SecretGardenActionReq {
    FlowerCare actionType{};
    int index = 0;
    int remainedActionCount = 0;  // after this one
    std::string updatedStatus;
    int userId = Now::UserId();
};
struct SecretGardenGrowthReq {
    int index = 0;
    int userId = Now::UserId();
};
struct SecretGardenReceiveReq {
    int index = 0;
    std::string updatedStatus;
    int userId = Now::UserId();
};
struct PictureBookRewardReq {
    int flowerID = 0;
    std::string updatedStatus;
    int userId = Now::UserId();
};
struct PictureBookRewardRes : ApiResponse {
    std::int64_t rewardReceivedAt = 0;
};
struct PictureBookSeriesRewardReq {
    int seriesID = 0;
    std::string updatedStatus;
    int userId = Now::UserId();
};

namespace Api {
inline const Endpoint<SecretGardenShowReq, SecretGardenRes> SecretGardenShow{"api/v1/secret-garden/show"};
inline const Endpoint<SecretGardenPlantReq, SecretGardenRes> SecretGardenPlant{"api/v1/secret-garden/plant"};
inline const Endpoint<SecretGardenActionReq, SecretGardenRes> SecretGardenAction{
    "api/v1/secret-garden/action"};
inline const Endpoint<SecretGardenGrowthReq, SecretGardenRes> SecretGardenGrowth{
    "api/v1/secret-garden/growth"};
inline const Endpoint<SecretGardenReceiveReq, SecretGardenRes> SecretGardenReceive{
    "api/v1/secret-garden/receive"};
inline const Endpoint<PictureBookRewardReq, PictureBookRewardRes> PictureBookReward{
    "api/v1/secret-garden/picture-book/reward"};
inline const Endpoint<PictureBookSeriesRewardReq, ApiResponse> PictureBookSeriesReward{
    "api/v1/secret-garden/picture-book/series-reward"};
}  // namespace Api
