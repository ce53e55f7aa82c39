#include "features/quests/QuestManager.h"

#include "core/UserDataManager.h"
#include "core/records/QuestEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/QuestHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/system/AtStart.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/quests/UiQuestPanel.h"
#include "features/quests/UiQuestPopup.h"
#include "net/NetworkManager.h"
#include "net/wire/QuestApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/controls/BadgeCount.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/SlidingNotificationManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/services/RewardPlace.h"

COMPONENT(QuestManager, Component)
FIELDS(QuestManager, finishedQuestsCount)
HANDLERS(QuestManager, OnQuestEvent, OnEventLevelUpPopupClose)

Handle<QuestManager> QuestManager::instance;

// ---- The button over the farm, and where quest points fly
namespace {

struct QuestsOnFarm : FarmEntry {
    bool IsOn() const override { return bool(QuestManager::instance); }
    void Open(const Action<>& onClose) override { QuestManager::instance->ShowQuestPopup(onClose); }
    std::string BadgeText() const override {
        int count = QuestManager::instance->finishedQuestsCount->count;
        return count ? std::to_string(count) : "";
    }
};
struct PlaceOfQuestPoints : RewardPlace {
    Vec2 Target() const override {
        return QuestManager::instance ? QuestManager::instance->GetQuestPointIconDest() : Vec2{};
    }
    void OnArrive(int, int points) override {
        if (QuestManager::instance) QuestManager::instance->OnQuestPointIconArrive(points);
    }
};
const AtStart atStart([] {
    farmEntry(FarmPlace::Quests) = make<QuestsOnFarm>();
    rewardPlace(MoveIconType::Quest) = make<PlaceOfQuestPoints>();
});

}  // namespace

bool QuestManager::HasVideoStock() {
    return UserDataManager::CanWatchRewardVideo(RewardVideoType::REWARD_QUEST);
}

// ---- Counting
static bool isDone(const QuestData& quest) {
    Ref<Quest> row = QuestHolder::INSTANCE->FindById(quest.id);
    return row && quest.progress >= row->required_num;
}

Routine QuestManager::Watch() {
    for (;;) {
        RefreshCompletedQuestCount();
        co_await seconds(5);  // meanwhile a video may have become available
    }
}
void QuestManager::RefreshCompletedQuestCount() {
    int count = UserDataManager::AreRewardVideoQuestsAvailable() && HasVideoStock();
    for (const Ref<QuestData>& quest : UserDataManager::GetQuestData()) count += isDone(*quest);
    finishedQuestsCount->SetCount(count);
}

void QuestManager::OnQuestEvent(int type, int code, int amount) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    bool isAnyChanged = false;
    for (const Ref<QuestData>& quest : UserDataManager::GetQuestData()) {
        bool isCompleted = false;
        isAnyChanged |= quest->OnQuestEvent(QuestType(type), code, amount, isCompleted);
        if (isCompleted)
            SlidingNotificationManager::Instance->ShowNotification(texts.GetText("common_quest_clear"),
                                                                   texts.GetQuestName(quest->id));
    }
    if (!isAnyChanged) return;
    RefreshQuestPopupPanels();
    RefreshCompletedQuestCount();
}

// The answer to the level-up has brought new quests. In the tutorial there is no server, so they are added
// here.
void QuestManager::OnEventLevelUpPopupClose() {
    if (NetworkManager::Instance()->offlineMode) UserDataManager::FillQuestPlaces();
    RefreshQuestPopupPanels();
    RefreshCompletedQuestCount();
}

// ---- The popup
void QuestManager::ShowQuestPopup(const Action<>& onClose) {
    questPopup = PopupManager::Instance()->CreatePopup<UiQuestPopup>(true);
    questPopup->Init();
    for (auto& panel : questPopup->questPanels) {
        panel->OnBtnCollect.add({this, &QuestManager::AchievePanelQuest});
        panel->OnBtnTrash.add({this, &QuestManager::AskToThrowAway});
        panel->SetUnlocked.add(
            {this, [this](int place, std::int64_t paidAt) { start(SetQuestUnlocked(place, paidAt)); }});
    }
    questPopup->OnBtnWatchQuestVideo.add({this, &QuestManager::WatchVideo});
    auto& closing = questPopup->object.get<UiPopupScript>()->onCloseEvent;
    closing.add({this, &QuestManager::OnQuestPopupClose});
    closing.add(onClose);
}
void QuestManager::RefreshQuestPopupPanels() {
    if (questPopup) questPopup->InitPanels();
}
void QuestManager::OnQuestPopupClose() {
    questPopup = nullptr;
    OpenFilledBox();
}

// ---- Giving up and waiting
void QuestManager::AskToThrowAway(int place) {
    if (filledBox) return;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int hours = setting("quest_cancel_wait");
    auto popup =
        PopupManager::Instance()->CreateYesNoPopup(texts.GetText("popup_quest_cancel_confirm_title"),
                                                   texts.GetText("popup_quest_cancel_confirm_body", hours),
                                                   {this, [this, place] { start(ThrowAway(place)); }});
    popup->SetButtonTextFromKey("popup_quest_cancel_confirm_yes", "common_keep");
}

Routine QuestManager::ThrowAway(int place) {
    Ref<QuestData> quest = UserDataManager::FindQuestDataByIndex(place);
    if (!quest) co_return;
    InputBlock block("questBlockerKey");
    CancelQuestReq request;
    request.questId = quest->id;
    ServerReply reply = NetworkManager::Instance()->CancelQuest(request);
    co_await reply;
    RefreshQuestPopupPanels();
    RefreshCompletedQuestCount();
}

Routine QuestManager::SetQuestUnlocked(int place, std::int64_t paidAt) {
    Ref<QuestData> quest = UserDataManager::FindQuestDataByIndex(place);
    if (!quest) co_return;
    InputBlock block("questBlockerKey");
    ShortenQuestWaitReq request;
    request.questId = quest->id;
    request.shortenedAt = paidAt;
    ServerReply reply = NetworkManager::Instance()->ShortenQuestWait(request);
    co_await reply;
    if (reply.ok()) quest->unlockStartTime = quest->unlockEndTime;  // there is nothing to wait for any more
    RefreshQuestPopupPanels();
}
