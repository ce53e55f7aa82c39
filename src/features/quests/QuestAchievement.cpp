// Collecting quests, from the tap on "Collect" to the opened box.

#include <algorithm>
#include <utility>

#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/PresentBoxItem.h"
#include "core/records/QuestEntity.h"
#include "core/records/SessionData.h"
#include "core/tables/QuestHolder.h"
#include "features/quests/QuestManager.h"
#include "features/quests/UiQuestPanel.h"
#include "features/quests/UiQuestPopup.h"
#include "net/NetworkManager.h"
#include "net/wire/QuestApi.h"
#include "scenes/ServicePopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

// The digest of the player's balances as they will be with the quest's reward. The reward itself is only
// given once the server has agreed.
static std::string balanceWith(const Quest& quest) {
    auto [type, amount] = quest.GetRewardTypeAndAmount();
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (type == PresentType::COIN)
        status->coin = std::min(status->coin + amount, MaxDirectory::COIN_UPPER_LIMIT());
    if (type == PresentType::JEWEL_FREE)
        status->jewel = std::min(status->jewel + amount, MaxDirectory::JEWEL_UPPER_LIMIT());
    return status->ConvertToHash();
}

void QuestManager::AchievePanelQuest(int place) {
    Ref<QuestData> quest = UserDataManager::FindQuestDataByIndex(place);
    if (quest && !filledBox) start(AchieveQuest(quest, questPopup->questPanels[place]->btnCollect));
}

Routine QuestManager::AchieveQuest(Ref<QuestData> quest, Handle<Object> button) {
    Ref<Quest> row = QuestHolder::INSTANCE->FindById(quest->id);
    int boxId = UserDataManager::GetQuestBoxId();  // the answer may bring the next box
    InputBlock block("questBlockerKey");
    AchieveQuestReq request;
    request.questId = row->id;
    request.updatedStatus = balanceWith(*row);
    ServerReply reply = NetworkManager::Instance()->AchieveQuest(request);
    co_await reply;
    if (!reply.ok()) co_return;
    co_await block.ReleaseAndWait();
    RefreshQuestPopupPanels();
    TakeBoxItems(boxId);
    TakeReward(row->reward_point, button);
    RefreshCompletedQuestCount();
}

void QuestManager::TakeReward(int questPoints, const Handle<Object>& from) {
    const QuestPresent& present = *GameData::INSTANCE->sessionData->questPresent;
    auto [type, amount] = Quest::GetRewardTypeAndAmount(present.jewel, present.coin);
    int code = -1;
    if (type == PresentType::DECO) {
        code = present.decoId;
        amount = present.decoCount;
    }
    List<MoveIconData> icons{PresentRewards::CreateMoveIconData(type, code, amount, false)};
    UserDataManager::AddPresentRewardToData(type, code, amount, true);
    if (from) icons[0].startPosition = from->center();
    MoveIconData points = icons[0];
    points.type = MoveIconType::Quest;
    points.itemId = 0;
    points.num = questPoints;
    points.dropCondition = [popup = questPopup] { return !popup; };
    icons.add(points);
    MoveIconLayer::Instance()->MoveIcon(icons);
}

// ---- The box
void QuestManager::TakeBoxItems(int boxId) {
    List<Ref<PresentBoxItem>>& items = GameData::INSTANCE->sessionData->questBoxItems;
    if (!items) return;
    filledBoxId = boxId;
    filledBox = std::exchange(items, nullptr);
    UserDataManager::AddPresentRewardsToData(filledBox, true);
    if (!questPopup) OpenFilledBox();
}

void QuestManager::OpenFilledBox() {
    if (!filledBox) return;
    Action<int> showNext{questPopup, [popup = questPopup](int) { popup->InitQuestPresentArea(); }};
    // -1: the box isn't from the order page.
    PresentRewards::ShowOpenPresentAnimation(-1, filledBoxId, std::exchange(filledBox, nullptr), false,
                                             showNext);
}

Vec2 QuestManager::GetQuestPointIconDest() const {
    return questPopup ? questPopup->questMoveIconDest->center() : Vec2{};
}
void QuestManager::OnQuestPointIconArrive(int points) {
    if (!questPopup) return;
    questPopup->AddQuestPoints(points, bool(filledBox));
    OpenFilledBox();
}

// ---- Videos
void QuestManager::WatchVideo(int questId) {
    if (filledBox) return;
    ServicePopups::CreateRewardVideoPopup(RewardVideoType::REWARD_QUEST,
                                          {this, [this, questId](bool isEarned) {
                                               if (isEarned) start(AchieveVideoQuest(questId));
                                           }});
}

Routine QuestManager::AchieveVideoQuest(int questId) {
    InputBlock block("questBlockerKey");
    ServerReply reply = NetworkManager::Instance()->WatchQuestRewardVideo();
    co_await reply;
    if (!reply.ok()) co_return;
    co_await block.ReleaseAndWait();
    if (Ref<QuestData> quest = UserDataManager::FindRewardVideoQuestData(questId))
        co_await AchieveQuest(quest, nullptr);
}
