// Other players. What is fetched of them stays in GameData's social caches for a while, so that lists can be
// left and opened again without asking the server.

#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/SocialEntity.h"
#include "net/calls/Calls.h"
#include "net/services/FarmVisits.h"
#include "net/wire/SocialApi.h"

namespace {

SocialEntity& social() { return *own().social; }

// Sets the request to the next page of a list of users; false if the list is complete. When the list begins
// anew, for another order, after a new follow or since it is old, it gets new objects: pages that are still
// on their way then end in the old list, not in this one.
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

// ---- Lists and profiles. Recommended farms are always fetched, all else only if the caches don't hold it.
ServerReply NetworkManager::GetSocialCount(const GetSocialCountReq& request) {
    if (UserDataManager::ArePlayerSocialCountsValid()) return ServerReply::Done();
    UserDataManager::InvalidateFollowFollowerListCaches();
    return Ask(Api::GetSocialCount, request, [of = request.targetUserId](auto& answer) {
        social().socialCountDict.set(
            of, make<SocialCountData>(answer.followCount, answer.followerCount, CommonUtil::DeviceTime()));
    });
}
ServerReply NetworkManager::AddToCachedFollowerList(GetFollowListReq request, bool isChangeSortType) {
    Ref<ListCacheData>& cache = social().followerListCacheData;
    List<int>& known = social().followerList;
    if (!needsPage(cache, known, request, isChangeSortType)) return ServerReply::Done();
    // Any number of players may follow this one, so the list is cut off. The other list, of those whom the
    // player follows, needs no such limit: the server lets nobody follow too many.
    request.count = std::min(request.count, MaxDirectory::SOCIAL_FOLLOWER_DISPLAY_LIMIT() - request.offset);
    if (request.count <= 0) {
        cache->SetToComplete();
        return ServerReply::Done();
    }
    cache->SetLastGetTime();
    return Ask(Api::GetFollowerList, request,
               [cache, known](auto& answer) { addPage(*cache, known, answer.userIds); });
}
ServerReply NetworkManager::AddToCachedFollowList(GetFollowListReq request, bool isChangeSortType) {
    Ref<ListCacheData>& cache = social().followListCacheData;
    List<int>& known = social().followList;
    if (!needsPage(cache, known, request, isChangeSortType)) return ServerReply::Done();
    cache->SetLastGetTime();
    return Ask(Api::GetFollowList, request,
               [cache, known](auto& answer) { addPage(*cache, known, answer.userIds); });
}
ServerReply NetworkManager::GetRecentlyUserList() {
    Ref<ListCacheData> cache = social().recentlyListCacheData;
    if (cache->CalcIsCurrent(CommonUtil::DeviceTime())) return ServerReply::Done();
    cache->SetLastGetTime();
    return Ask(Api::GetRecentlyUserList, {}, [cache](auto& answer) {
        social().recentlyUserList = {};
        if (!answer.userIds) return cache->Invalidate();
        social().recentlyUserList = answer.userIds;
        cache->SetToComplete();
    });
}
ServerReply NetworkManager::GetRecommendUserList() {
    return Ask(Api::GetRecommendUserList, {}, [](auto& answer) {
        social().recommendUserFarm = {};
        if (!answer.farmDataList) return;
        social().recommendUserFarm = answer.farmDataList;
        social().recentlyListCacheData->Invalidate();  // the server counts a recommended farm as visited
        for (const Ref<FarmData>& farm : answer.farmDataList)
            if (farm->dockData) farm->dockData->isOtherPlayer = true;
    });
}

// Asks only for profiles that are neither known nor on their way.
ServerReply NetworkManager::GetOtherUserProfile(GetOtherUserProfileReq request) {
    UserDataManager::RemoveOldOtherProfileDatas();
    List<int> missing = UserDataManager::GetNonCachedProfileDataIdList(request.targetUserIds);
    if (!missing.size()) return ServerReply::Done();
    request.targetUserIds = missing;
    for (int id : missing) social().waitingForProfileDatas.add(id);
    UserDataManager::MakeRoomInProfileCacheForNewDatas(missing.size());
    return Ask(
        Api::GetOtherUserProfile, request,
        [missing](auto& answer) {
            stopWaitingFor(missing);
            if (!answer.profiles) return;
            std::int64_t now = CommonUtil::DeviceTime();
            for (const Ref<Profile>& profile : answer.profiles) {
                profile->getTime = now;
                social().profileList.add(profile);
            }
        },
        [missing](int, int) { stopWaitingFor(missing); });
}
ServerReply NetworkManager::GetOtherUserFarmData(const GetOtherUserFarmDataReq& request) {
    return Ask(
        Api::GetOtherUserFarmData, request,
        [of = request.targetUserId](auto& answer) { onFarmShown(answer.farmData, of); },
        [](int, int errorCode) { onFarmRefused(errorCode); });
}

// ---- Likes and follows
ServerReply NetworkManager::LikeUser(int userToLikeId) {
    LikeUserReq request;
    request.likedUserID = userToLikeId;
    return Ask(Api::LikeUser, request, [](auto& answer) {
        if (answer.farmLikeData) own().farmLikeData = answer.farmLikeData;
    });
}
ServerReply NetworkManager::FollowUser(const FollowUserReq& request) {
    return Ask(Api::FollowUser, request, [of = request.followUserId](auto&) {
        service<FarmVisits>().isAddFollow = true;
        UserDataManager::AddFollowToCache(of);
    });
}
ServerReply NetworkManager::UnfollowUser(const FollowUserReq& request) {
    return Ask(Api::UnfollowUser, request,
               [of = request.followUserId](auto&) { UserDataManager::RemoveFollowFromCache(of); });
}

// ---- What others see of the player
ServerReply NetworkManager::UpdateProfileIcon() {
    SetProfileIconReq request;
    request.iconId = own().coreData->icon;
    return Ask(Api::SetProfileIcon, request);
}
ServerReply NetworkManager::GetProfileIconList() {
    return Ask(Api::GetProfileIconList, {}, [](auto& answer) {
        own().iconList->ownIcons = answer.ownIcons;
        own().iconList->newIcons = answer.newIcons;
    });
}
ServerReply NetworkManager::CheckProfileIcons(const List<int>& iconIds) {
    for (int id : iconIds) own().iconList->newIcons.remove(id);
    CheckProfileIconReq request;
    request.iconIds = iconIds;
    return Ask(Api::CheckProfileIcon, request);
}
ServerReply NetworkManager::UpdateGardenIsPrivate() {
    SetGardenPrivateReq request;
    request.isPrivate = own().coreData->isFarmPrivate;
    request.privateMode = own().coreData->privateMode;
    return Ask(Api::SetGardenPrivate, request);
}
ServerReply NetworkManager::RenameFarm(const std::string& newFarmName) {
    RenameFarmReq request;
    request.name = newFarmName;
    request.lang = UserDataManager::GetLangString();
    return Ask(Api::RenameFarm, request);
}
