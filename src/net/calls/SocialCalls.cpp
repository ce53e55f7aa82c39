// Other players. What is fetched of them stays in GameData's social caches for a while, so that lists can be
// left and opened again without asking the server.

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/SocialEntity.h"
#include "net/NetworkManager.h"
#include "net/services/FarmVisits.h"
#include "net/wire/SocialApi.h"

namespace {

SocialEntity& social() { return *GameData::INSTANCE->social; }

// Prepares the next page of a list of users; false when the whole list is known. What is still on its way for
// another order belongs to the list that it was asked for, so a new order has a list of its own.
bool needsPage(Ref<ListCacheData>& cache, List<int>& known, GetFollowListReq& request, bool startsAnew) {
    bool isOutdated =
        startsAnew || service<FarmVisits>().isAddFollow || !cache->CalcIsCurrent(CommonUtil::DeviceTime());
    if (!request.offset && isOutdated) {
        cache = make<ListCacheData>();
        known = {};
        return true;
    }
    request.offset = std::max(request.offset, known.size());
    return !cache->isComplete;
}

// A page may come twice, when its list was hidden and shown again meanwhile.
void addPage(ListCacheData& cache, const List<int>& known, const List<int>& page) {
    if (!page || !page.size()) return cache.SetToComplete();
    for (int id : page)
        if (!known.has(id)) known.add(id);
}

void stopWaitingFor(const List<int>& userIds) {
    for (int id : userIds) social().waitingForProfileDatas.remove(id);
}

void onFarmRefused(int errorCode) {
    social().otherUserFarm = make<FarmData>();
    social().isOtherUserFarmPrivate = errorCode == PomuNetworkError::FARM_SHOW_PRIVATE ||
                                      errorCode == PomuNetworkError::FARM_SHOW_PRIVATE_FOLLOWING;
    social().isOtherUserFarmHigherVersion = errorCode == PomuNetworkError::FARM_SHOW_HIGHER_VERSION_FAIL;
}

void onFarmShown(const Ref<FarmData>& farm, int userId) {
    social().isOtherUserFarmPrivate = social().isOtherUserFarmHigherVersion = false;
    if (!farm) return;
    if (farm->dockData) farm->dockData->isOtherPlayer = true;
    social().otherUserFarm = farm;
    social().recentlyListCacheData->Invalidate();
    UserDataManager::SetOtherUserId(userId);
    Ref<Profile> profile = UserDataManager::FindUserProfileData(userId);
    if (profile && farm->dockData)
        profile->helpRequestedItemIDs = farm->dockData->GetExistsHelpingShipItemIDs();
}

}  // namespace

bool NetworkManager::GetSocialCount(const GetSocialCountReq& request, const NetworkCallback& callback) {
    if (UserDataManager::ArePlayerSocialCountsValid()) return false;
    UserDataManager::InvalidateFollowFollowerListCaches();
    Post(Api::GetSocialCount, request, callback,
         {this, [of = request.targetUserId](Ref<GetSocialCountRes> answer) {
              social().socialCountDict.set(of,
                                           make<SocialCountData>(answer->followCount, answer->followerCount,
                                                                 CommonUtil::DeviceTime()));
          }});
    return true;
}

bool NetworkManager::AddToCachedFollowerList(GetFollowListReq request, const NetworkCallback& callback,
                                             bool isChangeSortType) {
    Ref<ListCacheData>& cache = social().followerListCacheData;
    List<int>& known = social().followerList;
    if (!needsPage(cache, known, request, isChangeSortType)) return false;
    request.count = std::min(request.count, MaxDirectory::SOCIAL_FOLLOWER_DISPLAY_LIMIT() - request.offset);
    if (request.count <= 0) {
        cache->SetToComplete();
        return false;
    }
    cache->SetLastGetTime();
    Post(Api::GetFollowerList, request, callback,
         {this, [cache, known](Ref<UserListRes> answer) { addPage(*cache, known, answer->userIds); }});
    return true;
}
bool NetworkManager::AddToCachedFollowList(GetFollowListReq request, const NetworkCallback& callback,
                                           bool isChangeSortType) {
    Ref<ListCacheData>& cache = social().followListCacheData;
    List<int>& known = social().followList;
    if (!needsPage(cache, known, request, isChangeSortType)) return false;
    cache->SetLastGetTime();
    Post(Api::GetFollowList, request, callback,
         {this, [cache, known](Ref<UserListRes> answer) { addPage(*cache, known, answer->userIds); }});
    return true;
}

bool NetworkManager::GetRecentlyUserList(const NetworkCallback& callback) {
    Ref<ListCacheData> cache = social().recentlyListCacheData;
    if (cache->CalcIsCurrent(CommonUtil::DeviceTime())) return false;
    cache->SetLastGetTime();
    Post(Api::GetRecentlyUserList, {}, callback, {this, [cache](Ref<UserListRes> answer) {
                                                      social().recentlyUserList = {};
                                                      if (!answer->userIds) return cache->Invalidate();
                                                      social().recentlyUserList = answer->userIds;
                                                      cache->SetToComplete();
                                                  }});
    return true;
}
void NetworkManager::GetRecommendUserList(const NetworkCallback& callback) {
    Post(Api::GetRecommendUserList, {}, callback, {this, [](Ref<GetRecommendUserListRes> answer) {
                                                       social().recommendUserFarm = {};
                                                       if (!answer->farmDataList) return;
                                                       social().recommendUserFarm = answer->farmDataList;
                                                       social().recentlyListCacheData->Invalidate();
                                                       for (const Ref<FarmData>& farm : answer->farmDataList)
                                                           if (farm->dockData)
                                                               farm->dockData->isOtherPlayer = true;
                                                   }});
}

// Asks only for profiles that are neither known nor on their way.
bool NetworkManager::GetOtherUserProfile(GetOtherUserProfileReq request, const NetworkCallback& callback) {
    UserDataManager::RemoveOldOtherProfileDatas();
    List<int> missing = UserDataManager::GetNonCachedProfileDataIdList(request.targetUserIds);
    if (!missing.size()) return false;
    request.targetUserIds = missing;
    for (int id : missing) social().waitingForProfileDatas.add(id);
    UserDataManager::MakeRoomInProfileCacheForNewDatas(missing.size());
    Post(Api::GetOtherUserProfile, request, callback,
         {this,
          [missing](Ref<GetOtherUserProfileRes> answer) {
              stopWaitingFor(missing);
              if (!answer->profiles) return;
              std::int64_t now = CommonUtil::DeviceTime();
              for (const Ref<Profile>& profile : answer->profiles) {
                  profile->getTime = now;
                  social().profileList.add(profile);
              }
          }},
         {this, [missing](int, int) { stopWaitingFor(missing); }});
    return true;
}

void NetworkManager::GetOtherUserFarmData(const GetOtherUserFarmDataReq& request,
                                          const NetworkCallback& callback) {
    Post(Api::GetOtherUserFarmData, request, callback,
         {this, [of = request.targetUserId](
                    Ref<GetOtherUserFarmDataRes> answer) { onFarmShown(answer->farmData, of); }},
         {this, [](int, int errorCode) { onFarmRefused(errorCode); }});
}

void NetworkManager::LikeUser(int userToLikeId, const NetworkCallback& callback) {
    LikeUserReq request;
    request.likedUserID = userToLikeId;
    Post(Api::LikeUser, request, callback, {this, [](Ref<LikeUserRes> answer) {
                                                if (answer->farmLikeData)
                                                    GameData::INSTANCE->farmLikeData = answer->farmLikeData;
                                            }});
}
void NetworkManager::FollowUser(const FollowUserReq& request, const NetworkCallback& callback) {
    Post(Api::FollowUser, request, callback, {this, [of = request.followUserId](Ref<ApiResponse>) {
                                                  service<FarmVisits>().isAddFollow = true;
                                                  UserDataManager::AddFollowToCache(of);
                                              }});
}
void NetworkManager::UnfollowUser(const FollowUserReq& request, const NetworkCallback& callback) {
    Post(Api::UnfollowUser, request, callback, {this, [of = request.followUserId](Ref<ApiResponse>) {
                                                    UserDataManager::RemoveFollowFromCache(of);
                                                }});
}

void NetworkManager::UpdateProfileIcon(const NetworkCallback& callback) {
    SetProfileIconReq request;
    request.iconId = GameData::INSTANCE->coreData->icon;
    Post(Api::SetProfileIcon, request, callback);
}
void NetworkManager::GetProfileIconList(const NetworkCallback& callback) {
    Post(Api::GetProfileIconList, {}, callback,
         {this, [](Ref<GetProfileIconListRes> answer) {
              GameData::INSTANCE->iconList->ownIcons = answer->ownIcons;
              GameData::INSTANCE->iconList->newIcons = answer->newIcons;
          }});
}
void NetworkManager::CheckProfileIcons(const List<int>& iconIds, const NetworkCallback& callback) {
    for (int id : iconIds) GameData::INSTANCE->iconList->newIcons.remove(id);
    CheckProfileIconReq request;
    request.iconIds = iconIds;
    Post(Api::CheckProfileIcon, request, callback);
}
void NetworkManager::UpdateGardenIsPrivate(const NetworkCallback& callback) {
    SetGardenPrivateReq request;
    request.isPrivate = GameData::INSTANCE->coreData->isFarmPrivate;
    request.privateMode = GameData::INSTANCE->coreData->privateMode;
    Post(Api::SetGardenPrivate, request, callback);
}
void NetworkManager::RenameFarm(const std::string& newFarmName, const NetworkCallback& callback) {
    RenameFarmReq request;
    request.name = newFarmName;
    request.lang = UserDataManager::GetLangString();
    Post(Api::RenameFarm, request, callback);
}
