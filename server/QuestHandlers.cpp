// Quests and what they pay.

#include "Balance.h"
#include "Handlers.h"
#include "QuestBoard.h"
#include "Rewards.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/QuestEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SessionData.h"
#include "core/tables/QuestHolder.h"
#include "core/tables/SettingHolder.h"
#include "net/wire/QuestApi.h"

namespace {

QuestEntity& data() { return *GameData::INSTANCE->questData; }

Ref<QuestPresent> rewardOf(const Quest& quest) {
    Ref<QuestPresent> present = make<QuestPresent>();
    Quest::Reward reward = quest.GetRewardTypeAndAmount();
    if (reward.type == PresentType::JEWEL_FREE)
        present->jewel = reward.amount;
    else if (reward.type == PresentType::COIN)
        present->coin = reward.amount;
    else {
        present->decoId = Rewards::drawDeco(quest.reward_rarity_promise);
        present->decoCount = 1;
    }
    return present;
}

void give(const QuestPresent& present) {
    UserDataManager::AddFreeJewel(present.jewel);
    UserDataManager::AddCoin(present.coin, true);
    if (present.decoCount) UserDataManager::AddDeco(present.decoId, present.decoCount, true);
}

// Adds points to the quests' present box. When it is full, gives its contents; points beyond that count for
// the next one.
List<Ref<PresentBoxItem>> fillBox(int points) {
    UserDataManager::AddQuestPoints(points);
    int full = UserDataManager::GetTotalQuestPoints();
    if (UserDataManager::GetQuestPoints() < full) return {};
    List<Ref<PresentBoxItem>> items = Rewards::drawBox(UserDataManager::GetQuestBoxId());
    UserDataManager::AddPresentRewardsToData(items, true);
    UserDataManager::SetQuestPoints(UserDataManager::GetQuestPoints() - full);
    ++data().questBoxCount;
    UserDataManager::CalcNextBoxId(true, true);
    return items;
}

void collect(const AchieveQuestReq& request, AchieveQuestRes& answer) {
    Ref<Quest> row = QuestHolder::INSTANCE->FindById(request.questId);
    Rules::demand(bool(row), "there is no quest " + std::to_string(request.questId));
    Ref<QuestData> video = UserDataManager::FindRewardVideoQuestData(request.questId);
    if (video) {
        QuestBoard::countVideo(*video);
    } else {
        Ref<QuestData> quest = QuestBoard::find(request.questId);
        Rules::demand(quest->progress >= row->required_num, "the quest isn't done");
        QuestBoard::replace(*quest);
    }
    answer.present = rewardOf(*row);
    give(*answer.present);
    Balance::compare(request.updatedStatus, {}, "a quest's reward");
    answer.boxItems = fillBox(row->reward_point);
}

void giveUp(const CancelQuestReq& request, CancelQuestRes& answer) {
    Ref<QuestData> quest = QuestBoard::find(request.questId);
    constexpr std::int64_t HOUR = 3600000;
    QuestBoard::replace(*quest, setting("quest_cancel_wait") * HOUR);
    answer.goal = quest->goal;
    answer.id = quest->id;
    answer.index = quest->index;
    answer.progress = quest->progress;
    answer.unlockStartTime = quest->unlockStartTime;
    answer.unlockEndTime = quest->unlockEndTime;
}

void openForJewels(const ShortenQuestWaitReq& request, ApiResponse&) {
    Ref<QuestData> quest = QuestBoard::find(request.questId);
    Rules::payJewels(Rules::jewelsFor(quest->unlockEndTime, request.shortenedAt));
    quest->unlockEndTime = CommonUtil::DeviceTime();
    Balance::compare(request.updatedStatus, {}, "opening a quest for jewels");
}

}  // namespace

void addQuestHandlers(Handlers& handlers) {
    handlers.on(Api::GetQuestList, [](const ApiRequest&, GetQuestListRes& answer) {
        QuestBoard::fill();
        answer.questBoxCount = data().questBoxCount;
        answer.questBoxId = data().questBoxId;
        answer.questPoint = data().questPoint;
        answer.quests = data().quests;
        answer.rewardVideoQuests = data().rewardVideoQuests;
    });
    handlers.on(Api::AchieveQuest, collect);
    handlers.on(Api::CancelQuest, giveUp);
    handlers.on(Api::ShortenQuestWait, openForJewels);
    // Nothing to do: AchieveQuest follows and counts the video.
    handlers.on(Api::WatchRewardVideo, [](const WatchRewardVideoReq&, ApiResponse&) {});
    handlers.on(Api::GetRewardVideoCounts,
                [](const GetRewardVideoCountsReq&, GetRewardVideoCountsRes& answer) {
                    answer.rewardVideoCountLimitData = GameData::INSTANCE->rewardVideoCountLimitData;
                });
}
