#pragma once

#include "core/records/CoreEntity.h"
#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"
#include "net/wire/PomuNetworkError.h"

struct FarmData;
struct FarmLikeDataEntity;
struct Profile;

// Other players: lists of them, their profiles and farms, likes and follows; and what the player shows to
// them.

struct GetSocialCountReq {
    int targetUserId = 0;
    int userId = Now::UserId();
};
struct GetSocialCountRes : ApiResponse {
    int followCount = 0;
    int followerCount = 0;
};
struct GetFollowListReq {  // a page of those whom the player follows, or of the followers
    int count = 100;
    int offset = 0;
    int sortType = 0;
    int userId = Now::UserId();
};
struct GetRecentlyUserListReq {
    int userId = Now::UserId();
};
struct UserListRes : ApiResponse {
    List<int> userIds;
};
struct GetRecommendUserListReq {
    int userId = Now::UserId();
};
struct GetRecommendUserListRes : ApiResponse {
    List<Ref<FarmData>> farmDataList;
};
struct GetOtherUserProfileReq {
    List<int> targetUserIds;
    int userId = Now::UserId();
};
struct GetOtherUserProfileRes : ApiResponse {
    List<Ref<Profile>> profiles;
};
struct GetOtherUserFarmDataReq {
    int targetUserId = 0;
    int userId = Now::UserId();
};
struct GetOtherUserFarmDataRes : ApiResponse {
    Ref<FarmData> farmData;
};
struct LikeUserReq {
    int likedUserID = 0;
    std::int64_t likedAt = Now::Time();
    int userId = Now::UserId();
};
struct LikeUserRes : ApiResponse {
    Ref<FarmLikeDataEntity> farmLikeData;
};
struct FollowUserReq {
    int followUserId = 0;
    int userId = Now::UserId();
};

struct GetProfileIconListReq {
    int userId = Now::SavedUserId();
};
struct GetProfileIconListRes : ApiResponse {
    List<int> ownIcons;
    List<int> newIcons;
};
struct CheckProfileIconReq {
    List<int> iconIds;  // no longer new
    int userId = Now::SavedUserId();
};
struct SetProfileIconReq {
    int userId = Now::UserId();
    int iconId = 0;
};
struct SetGardenPrivateReq {
    bool isPrivate = false;
    PrivateMode privateMode{};
    int userId = Now::UserId();
};
struct RenameFarmReq : ApiRequest {
    std::string name;
    std::string lang;  // of the name: "EN", "JA" or "ZH_TW"
};

namespace Api {
inline const Endpoint<GetSocialCountReq, GetSocialCountRes> GetSocialCount{"api/v1/social/count/show"};
inline const Endpoint<GetFollowListReq, UserListRes> GetFollowList{"api/v1/social/follows/show"};
inline const Endpoint<GetFollowListReq, UserListRes> GetFollowerList{"api/v1/social/followers/show"};
inline const Endpoint<GetRecentlyUserListReq, UserListRes> GetRecentlyUserList{"api/v1/social/recently/show"};
inline const Endpoint<GetRecommendUserListReq, GetRecommendUserListRes> GetRecommendUserList{
    "api/v1/social/recommend/show"};
inline const Endpoint<GetOtherUserProfileReq, GetOtherUserProfileRes> GetOtherUserProfile{
    "api/v1/social/profile/show"};
inline const Endpoint<GetOtherUserFarmDataReq, GetOtherUserFarmDataRes> GetOtherUserFarmData{
    "api/v1/social/farm/show",
    {.codes = {PomuNetworkError::FARM_SHOW_PRIVATE, PomuNetworkError::FARM_SHOW_PRIVATE_FOLLOWING,
               PomuNetworkError::FARM_SHOW_HIGHER_VERSION_FAIL}}};
inline const Endpoint<LikeUserReq, LikeUserRes> LikeUser{"api/v1/social/farm/like",
                                                         {.codes = {PomuNetworkError::FARM_PRIVATE_FAIL}}};
inline const Endpoint<FollowUserReq, ApiResponse> FollowUser{
    "api/v1/social/follow",
    {.codes = {PomuNetworkError::FARM_PRIVATE_FAIL, PomuNetworkError::FARM_FOLLOW_LIMIT}}};
inline const Endpoint<FollowUserReq, ApiResponse> UnfollowUser{"api/v1/social/unfollow"};

inline const Endpoint<GetProfileIconListReq, GetProfileIconListRes> GetProfileIconList{"api/v1/icon/show"};
inline const Endpoint<CheckProfileIconReq, ApiResponse> CheckProfileIcon{"api/v1/icon/check"};
inline const Endpoint<SetProfileIconReq, ApiResponse> SetProfileIcon{"api/v1/icon/update"};
inline const Endpoint<SetGardenPrivateReq, ApiResponse> SetGardenPrivate{"api/v1/farm/private"};
inline const Endpoint<RenameFarmReq, ApiResponse> RenameFarm{
    "api/v1/farm/rename", {.statuses = {400, 500}}};  // the name was refused
}  // namespace Api
