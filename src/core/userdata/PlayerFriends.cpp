/*
 * Keeps what is known about other players in the SocialEntity of GameData, and the player's own
 * public settings in the core and local records. Profiles form a cache ordered by use:
 * GetNonCachedProfileDataIdList() moves the requested ones to the end and
 * MakeRoomInProfileCacheForNewDatas() drops from the front. Follow lists and counts are adjusted
 * in place after a follow, while separate cache records tell whether the lists are still current.
 * The farm being visited is one reference, and its getters give an empty answer while it is null.
 */
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/SocialEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

static SocialEntity& social() { return *GameData::INSTANCE->social; }
static CoreEntity& core() { return *GameData::INSTANCE->coreData; }
static LocalSaveData& local() { return *GameData::INSTANCE->localSaveData; }

// ---- Profiles, the least recently used first

static int positionOf(int userId) {
    // The index holds only until the list changes, so callers look it up again after moving or
    // removing a profile.
    for (int i = 0; i < social().profileList.size(); ++i)
        if (social().profileList[i]->userId == userId) return i;
    return -1;
}
// Looking up a profile here doesn't count as using it: its place in the order stays the same.
Ref<Profile> PlayerFriends::FindUserProfileData(int userId) {
    int position = positionOf(userId);
    return position < 0 ? nullptr : social().profileList[position];
}
List<Ref<Profile>> PlayerFriends::GetSocialProfileList() { return social().profileList; }

void PlayerFriends::RemoveOldOtherProfileDatas() {
    // The cache time is multiplied by 1000 to match the milliseconds of getTime, in 64 bits so
    // that a long time can't overflow an int. With 600, a profile fetched exactly 600,000 ms ago
    // is already removed.
    std::int64_t oldest =
        CommonUtil::DeviceTime() - MaxDirectory::SOCIAL_DATA_CACHE_TIME() * std::int64_t(1000);
    List<Ref<Profile>> profiles = social().profileList;
    // Runs backwards because a removal shifts the later profiles, which have been checked by then.
    for (int i = profiles.size(); i-- > 0;)
        if (profiles[i]->getTime <= oldest) profiles.removeAt(i);
}

List<int> PlayerFriends::GetNonCachedProfileDataIdList(const List<int>& userIds) {
    List<int> missing;
    List<Ref<Profile>> profiles = social().profileList;
    for (int userId : userIds) {
        int position = positionOf(userId);
        if (position >= 0) {
            Ref<Profile> used = profiles[position];
            profiles.removeAt(position);
            // Moving the profile to the end marks it as the latest used: from {A, B, C}, a request
            // for A leaves {B, C, A}, and B is now the first to be dropped.
            profiles.add(used);
        } else if (!social().waitingForProfileDatas.has(userId) && !missing.has(userId)) {
            // Reached once per user, even if the id is repeated in the request, and not for users
            // whose profiles are being waited for. The returned ids aren't entered in that waiting
            // list here.
            missing.add(userId);
        }
    }
    return missing;
}

void PlayerFriends::MakeRoomInProfileCacheForNewDatas(int count) {
    List<Ref<Profile>> profiles = social().profileList;
    // With 48 profiles, 5 to come and a maximum of 50, this is 3, so the three least recently used
    // go. It can exceed the size of the list if very many are to come; the loop then stops at the
    // empty list.
    std::int64_t tooMany =
        std::int64_t(profiles.size()) + count - MaxDirectory::SOCIAL_DATA_CACHE_PROFILE_MAX();
    for (; tooMany > 0 && profiles.size(); --tooMany) profiles.removeAt(0);
}

// ---- Follows and followers

void PlayerFriends::ResetSocialListCacheData() {
    // Starts the caches afresh but leaves followList, followerList, recentlyUserList and the
    // counts as they are.
    social().followListCacheData = make<ListCacheData>();
    social().followerListCacheData = make<ListCacheData>();
    social().recentlyListCacheData = make<ListCacheData>();
    social().waitingForProfileDatas = {};
    social().profileList = {};
}
// The ids stay in followList; it is the cache record that changes, and
// ArePlayerSocialCountsValid() asks it.
void PlayerFriends::InvalidateFollowListCache() { social().followListCacheData->Invalidate(); }
void PlayerFriends::InvalidateFollowerListCache() { social().followerListCacheData->Invalidate(); }
void PlayerFriends::InvalidateFollowFollowerListCaches() {
    InvalidateFollowListCache();
    InvalidateFollowerListCache();
}

Ref<SocialCountData> PlayerFriends::GetSocialCount(int userId) {
    return social().socialCountDict.get(userId);
}
Ref<SocialCountData> PlayerFriends::GetPlayerSocialCount() { return GetSocialCount(GetUserId()); }
// Both lists must be current at the same moment, and the player's own counts must be there too.
bool PlayerFriends::ArePlayerSocialCountsValid() {
    std::int64_t now = CommonUtil::DeviceTime();
    return social().followListCacheData->CalcIsCurrent(now) &&
           social().followerListCacheData->CalcIsCurrent(now) && GetPlayerSocialCount();
}

void PlayerFriends::AddFollowToCache(int userId) {
    // The newest follow goes first. Nothing checks whether the user is in the list already, so
    // call this once per new follow.
    social().followList.insert(0, userId);
    if (Ref<SocialCountData> own = GetPlayerSocialCount()) ++own->followCount;
}
void PlayerFriends::RemoveFollowFromCache(int userId) {
    social().followList.remove(userId);
    // The count goes down whether or not the list held the user, so call this only for a user who
    // was followed. Unknown counts stay unknown.
    if (Ref<SocialCountData> own = GetPlayerSocialCount()) --own->followCount;
}
List<int> PlayerFriends::GetFollowList() { return social().followList; }
List<int> PlayerFriends::GetFollowerList() { return social().followerList; }
List<int> PlayerFriends::GetRecentlyList() { return social().recentlyUserList; }

// Updates the cached profile. One that isn't cached has the new value when it is fetched; the log says so.
static void setFollowing(int userId, bool isFollowing) {
    if (Ref<Profile> profile = UserDataManager::FindUserProfileData(userId))
        profile->isFollowing = isFollowing;
    else
        logInfo((isFollowing ? "フォロー" : "アンフォロー") +
                std::string("ユーザ対象がprofileListにないので、更新せず、") +
                "再取得のタイミングでサーバと値が同期される");
}
void PlayerFriends::OtherUserFollow(int userId) { setFollowing(userId, true); }
void PlayerFriends::OtherUserUnfollow(int userId) { setFollowing(userId, false); }
bool PlayerFriends::IsFollowing(int userId) {
    Ref<Profile> profile = FindUserProfileData(userId);
    // False can also mean that the profile isn't cached.
    return profile && profile->isFollowing;
}
bool PlayerFriends::IsFollowed(int userId) {
    // A cached profile decides even if the follower list says otherwise; the list is asked only
    // without one.
    if (Ref<Profile> profile = FindUserProfileData(userId)) return profile->isFollowed;
    return social().followerList && social().followerList.has(userId);
}

// ---- The farm being visited

static Ref<FarmData>& visited() { return social().otherUserFarm; }

int PlayerFriends::GetOtherUserId() { return visited() ? visited()->coreData->userId : 0; }
void PlayerFriends::SetOtherUserId(int userId) {
    // Does nothing without a visited farm, so the id can't be set ahead of the farm.
    if (visited()) visited()->coreData->userId = userId;
}
void PlayerFriends::GetOtherUserFarmNameLangFromProfile(const Ref<Profile>& profile, std::string& farmName,
                                                        Lang& lang) {
    farmName = profile ? profile->name : "";
    UserDataManager::ConvertStringToLang(profile ? profile->nameLang : "", lang);
}
List<Ref<TileData>> PlayerFriends::GetOtherUserFarmDataList() {
    return visited() ? visited()->tileData->tileData : nullptr;
}
bool PlayerFriends::IsOtherUserExpansion(int id) {
    return visited() && visited()->coreData->expansion.has(id);
}
void PlayerFriends::InitRecommendFarm() {
    const List<Ref<FarmData>>& farms = social().recommendUserFarm;
    // Comes first so that the flags of the previous farm are cleared, and so that no farm is
    // visited if none is recommended.
    ResetOtherUserFarmData();
    if (farms && farms.size()) visited() = farms[randomInt(0, farms.size())];
}
Ref<ProductionTreeData> PlayerFriends::GetOtherUserProductionTreeData(const PlacedDeco& deco) {
    if (!visited()) return nullptr;
    // A tree is identified by its position alone; visitedFacility() also compares the deco id.
    return visited()->treeList->items.find(
        [&](const Ref<ProductionTreeData>& tree) { return tree->x == deco.x && tree->y == deco.y; });
}
List<Ref<ProductionData>> PlayerFriends::GetOtherUserProductionAnimalItemList() {
    return visited() ? visited()->animalList->items : nullptr;
}
List<Ref<ProductionData>> PlayerFriends::GetOtherUserProductionKitchenItemList() {
    return visited() ? visited()->kitchenList->items : nullptr;
}

static Ref<ProductionFacilityData> visitedFacility(const PlacedDeco& deco) {
    if (!visited()) return nullptr;
    return visited()->facilityList->productionFacilities.find(
        [&](const Ref<ProductionFacilityData>& facility) {
            return facility->decoId == deco.decoId && facility->x == deco.x && facility->y == deco.y;
        });
}
bool PlayerFriends::IsOtherUserUnderBuild(const PlacedDeco& deco) {
    Ref<ProductionFacilityData> facility = visitedFacility(deco);
    // A deco without a facility record is not under construction, and neither is one on a farm
    // that isn't loaded.
    return facility && !facility->completed;
}
std::int64_t PlayerFriends::GetOtherUserProductionBuildStartTime(const PlacedDeco& deco) {
    Ref<ProductionFacilityData> facility = visitedFacility(deco);
    return facility ? facility->buildStartTime : UserDataManager::NO_TIME;
}
std::int64_t PlayerFriends::GetOtherUserProductionBuildEndTime(const PlacedDeco& deco) {
    Ref<ProductionFacilityData> facility = visitedFacility(deco);
    return facility ? facility->buildEndTime : UserDataManager::NO_TIME;
}
bool PlayerFriends::OtherUserFarmDataExists() { return bool(visited()); }
void PlayerFriends::ResetOtherUserFarmData() {
    visited() = nullptr;
    // Both flags describe the farm that was just dropped, so they must not carry over to the next
    // one.
    social().isOtherUserFarmHigherVersion = false;
    social().isOtherUserFarmPrivate = false;
}

// ---- Likes

static const List<int>& likedUsers() { return GameData::INSTANCE->farmLikeData->userIDs; }
int PlayerFriends::GetNumUsersLiked() { return likedUsers() ? likedUsers().size() : 0; }
// Goes below zero if the limit is smaller than the number of users liked: a limit of 5 with 7
// liked gives -2. HaveLikesRemaining() therefore tests for more than zero.
int PlayerFriends::CalcRemLikes() { return SettingHolder::INSTANCE->FindLikeLimit() - GetNumUsersLiked(); }
bool PlayerFriends::HaveLikesRemaining() { return CalcRemLikes() > 0; }
bool PlayerFriends::HaveLikedUser(int userId) { return likedUsers() && likedUsers().has(userId); }

// ---- The player's own profile

int PlayerFriends::GetUserId() { return core().userId; }
int PlayerFriends::GetProfileIconId() { return core().icon; }
void PlayerFriends::SetProfileIconId(int iconId) { core().icon = iconId; }
List<int> PlayerFriends::GetOwnedProfileIcons() { return GameData::INSTANCE->iconList->ownIcons; }
bool PlayerFriends::IsProfileIconNew(int id) { return GameData::INSTANCE->iconList->newIcons.has(id); }
bool PlayerFriends::IsFarmPrivate() { return core().isFarmPrivate; }
void PlayerFriends::SetIsFarmPrivate(bool isPrivate) { core().isFarmPrivate = isPrivate; }
PrivateMode PlayerFriends::GetPrivateMode() { return core().privateMode; }
void PlayerFriends::SetPrivateMode(PrivateMode mode) { core().privateMode = mode; }

int PlayerFriends::GetDefaultSocialSortType() {
    int saved = local().socialDefaultSortType;
    // A saved value outside 1 to 6 falls back to 1, so 0 and 7 both give 1. The setter stores what
    // it gets, which makes this the only check.
    return saved >= 1 && saved <= 6 ? saved : 1;
}
void PlayerFriends::SetDefaultSocialSortType(int sortType) {
    local().socialDefaultSortType = sortType;
    // Local data is saved at once, unlike the icon and privacy setters above, which change only
    // the record in memory.
    SaveDataManager::SaveLocalData();
}
bool PlayerFriends::IsRetentionSocialSortType() { return local().isRetentionSocialSortType; }
void PlayerFriends::SetIsRetentionSocialSortType(bool retain) {
    local().isRetentionSocialSortType = retain;
    SaveDataManager::SaveLocalData();
}
