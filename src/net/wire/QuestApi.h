#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

struct PresentBoxItem;
struct QuestData;
struct QuestPresent;
struct RewardVideosEntity;

// Quests, and how many videos the player has watched for each kind of reward.

struct GetQuestListRes : ApiResponse {
    int questBoxCount = 0;
    int questBoxId = 0;
    int questPoint = 0;
    List<Ref<QuestData>> quests = nullptr;
    List<Ref<QuestData>> rewardVideoQuests = nullptr;
};
struct AchieveQuestReq {
    std::string updatedStatus = Now::Digest();
    int userId = Now::UserId();
    int questId = 0;
};
struct AchieveQuestRes : ApiResponse {
    List<Ref<PresentBoxItem>> boxItems;
    Ref<QuestPresent> present;
};
struct CancelQuestReq {
    int userId = Now::UserId();
    int questId = 0;
};
struct CancelQuestRes : ApiResponse {  // the quest that replaces the cancelled one
    int goal = 0;
    int id = 0;
    int index = 0;
    int progress = 0;
    std::int64_t unlockEndTime = 0, unlockStartTime = 0;
};
struct ShortenQuestWaitReq {
    std::string updatedStatus = Now::Digest();
    int userId = Now::UserId();
    std::int64_t shortenedAt = 0;
    int questId = 0;
};
struct WatchRewardVideoReq {
    int userId = Now::UserId();
    std::int64_t watchedAt = Now::Time();
};
struct GetRewardVideoCountsReq {
    int userId = Now::SavedUserId();
};
struct GetRewardVideoCountsRes : ApiResponse {
    Ref<RewardVideosEntity> rewardVideoCountLimitData;
};

namespace Api {
inline const Endpoint<ApiRequest, GetQuestListRes> GetQuestList{"api/v1/quests/show"};
inline const Endpoint<AchieveQuestReq, AchieveQuestRes> AchieveQuest{"api/v1/quests/receive"};
inline const Endpoint<CancelQuestReq, CancelQuestRes> CancelQuest{"api/v1/quests/cancel"};
inline const Endpoint<ShortenQuestWaitReq, ApiResponse> ShortenQuestWait{"api/v1/quests/shorten"};
inline const Endpoint<WatchRewardVideoReq, ApiResponse> WatchRewardVideo{"api/v1/quests/reward-videos/watch"};
inline const Endpoint<GetRewardVideoCountsReq, GetRewardVideoCountsRes> GetRewardVideoCounts{
    "api/v1/reward-videos/show"};
}  // namespace Api
