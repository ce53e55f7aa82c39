#include "net/wire/SocialApi.h"

#include "engine/base/Fields.h"

FIELDS(GetSocialCountReq, targetUserId, userId)
FIELDS(GetSocialCountRes, session, followCount, followerCount)
FIELDS(GetFollowListReq, count, offset, sortType, userId)
FIELDS(GetRecentlyUserListReq, userId)
FIELDS(UserListRes, session, userIds)
FIELDS(GetRecommendUserListReq, userId)
FIELDS(GetRecommendUserListRes, session, farmDataList)
FIELDS(GetOtherUserProfileReq, targetUserIds, userId)
FIELDS(GetOtherUserProfileRes, session, profiles)
FIELDS(GetOtherUserFarmDataReq, targetUserId, userId)
FIELDS(GetOtherUserFarmDataRes, session, farmData)
FIELDS(LikeUserReq, likedUserID, likedAt, userId)
FIELDS(LikeUserRes, session, farmLikeData)
FIELDS(FollowUserReq, followUserId, userId)
FIELDS(GetProfileIconListReq, userId)
FIELDS(GetProfileIconListRes, session, ownIcons, newIcons)
FIELDS(CheckProfileIconReq, iconIds, userId)
FIELDS(SetProfileIconReq, userId, iconId)
FIELDS(SetGardenPrivateReq, isPrivate, privateMode, userId)
FIELDS(RenameFarmReq, userId, name, lang)
