// Quests, and the videos that fulfil some of them.

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/QuestEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "net/NetworkManager.h"
#include "net/wire/QuestApi.h"

namespace {

Ref<QuestData> findQuest(int id) {
    return GameData::INSTANCE->questData->quests.find(
        [&](const Ref<QuestData>& quest) { return quest->id == id; });
}

}  // namespace

void NetworkManager::GetQuestList(const NetworkCallback& callback) {
    Post(Api::GetQuestList, {}, callback, {this, [](Ref<GetQuestListRes> answer) {
                                               QuestEntity& own = *GameData::INSTANCE->questData;
                                               own.questBoxCount = answer->questBoxCount;
                                               own.questBoxId = answer->questBoxId;
                                               own.questPoint = answer->questPoint;
                                               own.quests.clear();
                                               if (answer->quests)
                                                   for (const Ref<QuestData>& quest : answer->quests)
                                                       own.quests.add(quest);
                                               own.rewardVideoQuests = answer->rewardVideoQuests;
                                           }});
}

// The caller goes on when the new quests are there.
void NetworkManager::AchieveQuest(const AchieveQuestReq& request, const NetworkCallback& callback) {
    NetworkCallback both = callback.ForRequests(2);
    Post(Api::AchieveQuest, request, both, {this, [](Ref<AchieveQuestRes> answer) {
                                                SessionData& session = *GameData::INSTANCE->sessionData;
                                                bool isEmpty = !answer->boxItems || !answer->boxItems.size();
                                                session.questBoxItems = isEmpty ? nullptr : answer->boxItems;
                                                session.questPresent = answer->present;
                                            }});
    GetQuestList(both);
}

// The new quest takes the place of the old one, record and all. The videos watched stay counted.
void NetworkManager::CancelQuest(const CancelQuestReq& request, const NetworkCallback& callback) {
    Post(Api::CancelQuest, request, callback,
         {this, [quest = findQuest(request.questId)](Ref<CancelQuestRes> answer) {
              if (!quest) return;
              quest->goal = answer->goal;
              quest->id = answer->id;
              quest->index = answer->index;
              quest->progress = answer->progress;
              quest->unlockEndTime = answer->unlockEndTime;
              quest->unlockStartTime = answer->unlockStartTime;
          }});
}
void NetworkManager::ShortenQuestWait(const ShortenQuestWaitReq& request, const NetworkCallback& callback) {
    Post(Api::ShortenQuestWait, request, callback,
         {this, [quest = findQuest(request.questId)](Ref<ApiResponse>) {
              if (quest) quest->unlockEndTime = CommonUtil::DeviceTime();
          }});
}

void NetworkManager::WatchQuestRewardVideo(const NetworkCallback& callback) {
    Post(Api::WatchRewardVideo, {}, callback);
}
void NetworkManager::GetRewardVideoCounts(const NetworkCallback& callback) {
    Post(Api::GetRewardVideoCounts, {}, callback, {this, [](Ref<GetRewardVideoCountsRes> answer) {
                                                       if (answer->rewardVideoCountLimitData)
                                                           GameData::INSTANCE->rewardVideoCountLimitData =
                                                               answer->rewardVideoCountLimitData;
                                                   }});
}
