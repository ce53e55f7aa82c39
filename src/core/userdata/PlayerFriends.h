/*
 * Gives static access to cached profiles, follow relations, the farm being visited, likes and the
 * player's own public settings. It holds no state itself, since the methods work on the shared
 * records of GameData. Lookups answer from what is loaded, so null, zero or false often means that
 * the data isn't there and not that the server said so. To fill the profile cache, ask which
 * profiles are missing, make room for them, and then add them.
 */
#pragma once

#include <cstdint>
#include <string>

#include "core/records/Lang.h"
#include "core/userdata/PlacedDeco.h"
#include "engine/base/List.h"

// The fixed underlying type makes this declaration enough to pass the mode by value without its
// full definition.
enum class PrivateMode : int;
struct ProductionData;
struct ProductionTreeData;
struct Profile;
struct SocialCountData;
struct TileData;

// Other players, and what the player shows to them. See UserDataManager.
class PlayerFriends {
public:
    // Null if the profile isn't cached.
    static Ref<Profile> FindUserProfileData(int userId);
    static void RemoveOldOtherProfileDatas();
    // The users whose profiles must be fetched. The cached profiles of the others count as just used.
    static List<int> GetNonCachedProfileDataIdList(const List<int>& userIds);
    // Call before adding `count` profiles; afterwards the new ones would be counted twice.
    static void MakeRoomInProfileCacheForNewDatas(int count);
    static List<Ref<Profile>> GetSocialProfileList();
    static void ResetSocialListCacheData();
    // Marks the list as outdated without emptying it.
    static void InvalidateFollowListCache();
    static void InvalidateFollowerListCache();
    static void InvalidateFollowFollowerListCaches();
    static Ref<SocialCountData> GetSocialCount(int userId);
    // Null until the player's counts are known.
    static Ref<SocialCountData> GetPlayerSocialCount();
    static bool ArePlayerSocialCountsValid();
    // Changes the list and the player's own count, but not the profile of that user;
    // OtherUserFollow() does that.
    static void AddFollowToCache(int userId);
    static void RemoveFollowFromCache(int userId);
    static List<int> GetFollowList();
    static List<int> GetFollowerList();
    static List<int> GetRecentlyList();
    static void OtherUserFollow(int userId);
    // Leaves the follow list and the count alone.
    static void OtherUserUnfollow(int userId);
    static bool IsFollowing(int userId);
    static bool IsFollowed(int userId);

    static int GetOtherUserId();  // the visited farm's
    static void SetOtherUserId(int userId);
    static void GetOtherUserFarmNameLangFromProfile(const Ref<Profile>& profile, std::string& farmName,
                                                    Lang& lang);
    // Null while no farm is visited.
    static List<Ref<TileData>> GetOtherUserFarmDataList();
    static bool IsOtherUserExpansion(int id);
    static void InitRecommendFarm();  // a random one of the recommended farms becomes the visited one
    static Ref<ProductionTreeData> GetOtherUserProductionTreeData(const PlacedDeco& deco);
    static List<Ref<ProductionData>> GetOtherUserProductionAnimalItemList();
    static List<Ref<ProductionData>> GetOtherUserProductionKitchenItemList();
    static bool IsOtherUserUnderBuild(const PlacedDeco& deco);
    // UserDataManager::NO_TIME if there is no such facility.
    static std::int64_t GetOtherUserProductionBuildStartTime(const PlacedDeco& deco);
    static std::int64_t GetOtherUserProductionBuildEndTime(const PlacedDeco& deco);
    static bool OtherUserFarmDataExists();
    static void ResetOtherUserFarmData();

    static int GetNumUsersLiked();
    // Can be negative.
    static int CalcRemLikes();
    static bool HaveLikesRemaining();
    static bool HaveLikedUser(int userId);
    static int GetProfileIconId();
    static void SetProfileIconId(int iconId);
    static List<int> GetOwnedProfileIcons();
    static bool IsProfileIconNew(int id);
    static bool IsFarmPrivate();
    static void SetIsFarmPrivate(bool isPrivate);
    static PrivateMode GetPrivateMode();
    static void SetPrivateMode(PrivateMode mode);
    static int GetUserId();
    // From 1 to 6, whatever was saved.
    static int GetDefaultSocialSortType();
    static void SetDefaultSocialSortType(int sortType);
    static bool IsRetentionSocialSortType();  // the order chosen for lists of users outlasts a restart
    static void SetIsRetentionSocialSortType(bool retain);
};
