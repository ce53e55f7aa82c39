// Quests, and the videos that fulfil some of them.

#include "core/CommonUtil.h"
#include "core/records/QuestEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "net/calls/Calls.h"
#include "net/wire/QuestApi.h"

namespace {

Ref<QuestData> findQuest(int id) {
    return own().questData->quests.find([&](const Ref<QuestData>& quest) { return quest->id == id; });
}

// Progress that was made while the list was on its way still counts.
void takeOver(const GetQuestListRes& answer) {
    QuestEntity& held = *own().questData;
    List<Ref<QuestData>> quests;
    if (answer.quests)
        for (const Ref<QuestData>& quest : answer.quests) {
            Ref<QuestData> before = findQuest(quest->id);
            if (before && before->unlockStartTime == quest->unlockStartTime)
                quest->progress = std::max(quest->progress, before->progress);
            quests.add(quest);
        }
    held.quests.clear();
    for (const Ref<QuestData>& quest : quests) held.quests.add(quest);
    held.questBoxCount = answer.questBoxCount;
    held.questBoxId = answer.questBoxId;
    held.questPoint = answer.questPoint;
    held.rewardVideoQuests = answer.rewardVideoQuests;
}

// Turns the record of the old quest into the new one. Its count of watched videos stays.
void replace(int id, const CancelQuestRes& with) {
    Ref<QuestData> quest = findQuest(id);
    if (!quest) return;
    quest->goal = with.goal;
    quest->id = with.id;
    quest->index = with.index;
    quest->progress = with.progress;
    quest->unlockEndTime = with.unlockEndTime;
    quest->unlockStartTime = with.unlockStartTime;
}

}  // namespace

ServerReply NetworkManager::GetQuestList() {
    return Ask(Api::GetQuestList, {}, [](auto& answer) { takeOver(answer); });
}

// The caller goes on when the new quests are there.
ServerReply NetworkManager::AchieveQuest(const AchieveQuestReq& request) {
    ServerReply reward = Ask(Api::AchieveQuest, request, [](auto& answer) {
        bool isEmpty = !answer.boxItems || !answer.boxItems.size();
        own().sessionData->questBoxItems = isEmpty ? nullptr : answer.boxItems;
        own().sessionData->questPresent = answer.present;
    });
    return ServerReply::Both(reward, GetQuestList());
}
ServerReply NetworkManager::CancelQuest(const CancelQuestReq& request) {
    return Ask(Api::CancelQuest, request, [id = request.questId](auto& answer) { replace(id, answer); });
}
ServerReply NetworkManager::ShortenQuestWait(const ShortenQuestWaitReq& request) {
    return Ask(Api::ShortenQuestWait, request, [id = request.questId](auto&) {
        if (Ref<QuestData> quest = findQuest(id)) quest->unlockEndTime = CommonUtil::DeviceTime();
    });
}

ServerReply NetworkManager::WatchQuestRewardVideo() { return Ask(Api::WatchRewardVideo); }
ServerReply NetworkManager::GetRewardVideoCounts() {
    return Ask(Api::GetRewardVideoCounts, {}, [](auto& answer) {
        if (answer.rewardVideoCountLimitData)
            own().rewardVideoCountLimitData = answer.rewardVideoCountLimitData;
    });
}
