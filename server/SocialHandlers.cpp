// Other players: their farms and profiles, follows and likes; and what the player shows to them.

#include "Festivals.h"
#include "Friends.h"
#include "Handlers.h"
#include "Players.h"
#include "Privacy.h"
#include "Refusal.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/DressData.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/SocialEntity.h"
#include "core/records/TileEntity.h"
#include "net/wire/SocialApi.h"

namespace {

constexpr int RECENTLY_MET = 50;

// ---- What others see
Ref<GameData> other(const ServerContext& server, int id) {
    Rules::demand(server.players.exists(id), "there is no player " + std::to_string(id));
    return server.players.get(id);
}

Ref<Profile> profileOf(const ServerContext& server, int id) {
    Ref<GameData> state = other(server, id);
    const CoreEntity& core = *state->coreData;
    Ref<Profile> profile = make<Profile>();
    profile->userId = id;
    profile->name = core.farmName;
    profile->nameLang = core.nameLang;
    profile->icon = core.icon;
    profile->level = core.playerLevel;
    profile->isFollowing = server.friends.follows(server.playerId, id);
    profile->isFollowed = server.friends.follows(id, server.playerId);
    profile->isPrivate = !mayVisit(server, core);
    profile->helpRequestedItemIDs = state->dockData->GetExistsHelpingShipItemIDs();
    profile->isHelpRequested = profile->IsHelpingSomething();
    profile->selectedDressIds = state->dressData->selectedDressIds;
    profile->lastLoginDate = server.friends.lastLogin(id);
    profile->prodEventBestRank = server.festivals.bestRank(id);
    return profile;
}

// The farm, without the coins, jewels and points of its owner.
Ref<FarmData> farmOf(const GameData& state) {
    Ref<FarmData> farm = make<FarmData>();
    farm->coreData = make<CoreEntity>(*state.coreData);
    farm->coreData->playerCoin = farm->coreData->playerJewelFree = farm->coreData->playerJewelPay = 0;
    farm->coreData->point = farm->coreData->playerRecyclePoint = 0;
    farm->tileData = state.tileData;
    farm->dockData = state.dockData;
    farm->facilityList = state.facilityList;
    farm->animalList = state.animalList;
    farm->kitchenList = state.kitchenList;
    farm->treeList = state.treeList;
    return farm;
}

void visit(ServerContext& server, const GetOtherUserFarmDataReq& request, GetOtherUserFarmDataRes& answer) {
    if (!server.players.exists(request.targetUserId)) return;  // no farm in the answer: nobody has this id
    Ref<GameData> state = server.players.get(request.targetUserId);
    if (!mayVisit(server, *state->coreData))
        throw Refusal(server.friends.follows(server.playerId, request.targetUserId)
                          ? PomuNetworkError::FARM_SHOW_PRIVATE_FOLLOWING
                          : PomuNetworkError::FARM_SHOW_PRIVATE,
                      "the farm is private");
    answer.farmData = farmOf(*state);
    if (request.targetUserId != server.playerId)
        server.friends.visit(server.playerId, request.targetUserId, CommonUtil::DeviceTime());
}

// Answers with one farm only, and counts it as visited: the player finds it again among those met recently.
void recommend(const ServerContext& server, GetRecommendUserListRes& answer) {
    constexpr int TRIES = 20;
    for (int id : server.friends.anybodyBut(server.playerId, TRIES)) {
        Ref<GameData> state = other(server, id);
        if (!mayVisit(server, *state->coreData)) continue;
        answer.farmDataList.add(farmOf(*state));
        return server.friends.visit(server.playerId, id, CommonUtil::DeviceTime());
    }
}

// ---- Likes and follows
void like(const ServerContext& server, const LikeUserReq& request, LikeUserRes& answer) {
    Rules::demand(request.likedUserID != server.playerId, "nobody likes their own farm here");
    // A new day may have begun since the login.
    GameData::INSTANCE->farmLikeData->userIDs = server.friends.likedToday(server.playerId);
    if (!mayVisit(server, *other(server, request.likedUserID)->coreData))
        throw Refusal(PomuNetworkError::FARM_PRIVATE_FAIL, "the farm is private");
    Rules::demand(!UserDataManager::HaveLikedUser(request.likedUserID), "the player likes the farm already");
    Rules::demand(UserDataManager::HaveLikesRemaining(), "the player has no likes left");
    server.friends.like(server.playerId, request.likedUserID, CommonUtil::DeviceTime());
    GameData::INSTANCE->farmLikeData->userIDs.add(request.likedUserID);
    answer.farmLikeData = GameData::INSTANCE->farmLikeData;
}

void follow(const ServerContext& server, const FollowUserReq& request, ApiResponse&) {
    Rules::demand(request.followUserId != server.playerId, "nobody follows themselves");
    if (privacyOf(*other(server, request.followUserId)->coreData) == PrivateMode::NOBODY)
        throw Refusal(PomuNetworkError::FARM_PRIVATE_FAIL, "the farm is private");
    if (server.friends.countFollowed(server.playerId) >= MaxDirectory::SOCIAL_FOLLOW_LIMIT())
        throw Refusal(PomuNetworkError::FARM_FOLLOW_LIMIT, "the player follows as many as possible");
    server.friends.follow(server.playerId, request.followUserId, CommonUtil::DeviceTime());
}

// ---- The player's own name, icon and privacy
int lengthOf(const std::string& name) {  // in characters; -1 if it is no UTF-8
    int length = 0, missing = 0;         // bytes that the current character still needs
    for (unsigned char byte : name) {
        bool goesOn = (byte & 0xC0) == 0x80;
        if (goesOn != (missing > 0) || byte >= 0xF8) return -1;
        if (goesOn)
            --missing;
        else {
            ++length;
            missing = (byte >= 0xC0) + (byte >= 0xE0) + (byte >= 0xF0);
        }
    }
    return missing ? -1 : length;
}
void renameFarm(const RenameFarmReq& request, ApiResponse&) {
    constexpr int LONGEST = 20;
    for (unsigned char byte : request.name) Rules::demand(byte >= ' ' && byte != 127, "a name is one line");
    int length = lengthOf(request.name);
    Rules::demand(length > 0 && length <= LONGEST, "a name has 1 to 20 characters");
    Rules::demand(!CommonUtil::IsBlank(request.name), "a name can be seen");
    Lang lang;
    Rules::demand(UserDataManager::ConvertStringToLang(request.lang, lang),
                  "there are no names in " + request.lang);
    UserDataManager::SetFarmName(request.name);
    UserDataManager::SetFarmNameLang(lang);
}

void addProfileHandlers(Handlers& handlers) {
    handlers.on(Api::RenameFarm, renameFarm);
    handlers.on(Api::SetGardenPrivate, [](const SetGardenPrivateReq& request, ApiResponse&) {
        UserDataManager::SetIsFarmPrivate(request.isPrivate);
        UserDataManager::SetPrivateMode(request.privateMode);
    });
    handlers.on(Api::GetProfileIconList, [](const GetProfileIconListReq&, GetProfileIconListRes& answer) {
        answer.ownIcons = GameData::INSTANCE->iconList->ownIcons;
        answer.newIcons = GameData::INSTANCE->iconList->newIcons;
    });
    handlers.on(Api::CheckProfileIcon, [](const CheckProfileIconReq& request, ApiResponse&) {
        for (int id : request.iconIds) GameData::INSTANCE->iconList->newIcons.remove(id);
    });
    handlers.on(Api::SetProfileIcon, [](const SetProfileIconReq& request, ApiResponse&) {
        Rules::demand(UserDataManager::HaveProfileIcon(request.iconId),
                      "the player doesn't have icon " + std::to_string(request.iconId));
        UserDataManager::SetProfileIconId(request.iconId);
    });
}

}  // namespace

void addSocialHandlers(Handlers& handlers, ServerContext& server) {
    addProfileHandlers(handlers);
    handlers.on(Api::GetSocialCount, [&server](const GetSocialCountReq& request, GetSocialCountRes& answer) {
        answer.followCount = server.friends.countFollowed(request.targetUserId);
        answer.followerCount = server.friends.countFollowers(request.targetUserId);
    });
    handlers.on(Api::GetFollowList, [&server](const GetFollowListReq& request, UserListRes& answer) {
        answer.userIds =
            server.friends.followed(server.playerId, request.sortType, request.offset, request.count);
    });
    handlers.on(Api::GetFollowerList, [&server](const GetFollowListReq& request, UserListRes& answer) {
        answer.userIds =
            server.friends.followers(server.playerId, request.sortType, request.offset, request.count);
    });
    handlers.on(Api::GetRecentlyUserList, [&server](const GetRecentlyUserListReq&, UserListRes& answer) {
        answer.userIds = server.friends.lastMet(server.playerId, RECENTLY_MET);
    });
    handlers.on(Api::GetRecommendUserList,
                [&server](const GetRecommendUserListReq&, GetRecommendUserListRes& answer) {
                    recommend(server, answer);
                });
    handlers.on(Api::GetOtherUserProfile, [&server](const GetOtherUserProfileReq& request,
                                                    GetOtherUserProfileRes& answer) {
        constexpr int MOST_AT_ONCE = 200;
        Rules::demand(request.targetUserIds.size() <= MOST_AT_ONCE, "these are too many profiles");
        server.festivals.finishLast();  // neighbours' points count for the ranks in the profiles
        Set<int> wanted;
        for (int id : request.targetUserIds)
            if (wanted.add(id) && server.players.exists(id)) answer.profiles.add(profileOf(server, id));
    });
    handlers.on(Api::GetOtherUserFarmData,
                [&server](const GetOtherUserFarmDataReq& request, GetOtherUserFarmDataRes& answer) {
                    visit(server, request, answer);
                });
    handlers.on(Api::LikeUser, [&server](const LikeUserReq& request, LikeUserRes& answer) {
        like(server, request, answer);
    });
    handlers.on(Api::FollowUser, [&server](const FollowUserReq& request, ApiResponse& answer) {
        follow(server, request, answer);
    });
    handlers.on(Api::UnfollowUser, [&server](const FollowUserReq& request, ApiResponse&) {
        server.friends.unfollow(server.playerId, request.followUserId);
    });
}
