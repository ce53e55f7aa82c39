#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class BadgeCount;
class UiQuestPopup;
struct PresentBoxItem;
struct Quest;
struct QuestData;

// The player's quests: counts for them what happens in the game, opens their popup and does what is pressed
// there. The main scene has one.
class QuestManager : public Component {
public:
    static Handle<QuestManager> instance;
    Ref<BadgeCount> finishedQuestsCount;  // what can be collected or watched

    void ShowQuestPopup(const Action<>& onClose);
    static bool HasVideoStock();  // one may be watched now, and there is one

    void OnQuestEvent(int type, int code, int amount);
    void OnEventLevelUpPopupClose();
    Vec2 GetQuestPointIconDest() const;  // in the world; where points are counted while the popup is open
    void OnQuestPointIconArrive(int points);

    void OnCreated() override { instance = this; }
    void OnStarted() override { start(Watch()); }

private:
    Routine Watch();
    void RefreshCompletedQuestCount();
    void RefreshQuestPopupPanels();
    void OnQuestPopupClose();

    // ---- Giving up and waiting
    void AskToThrowAway(int place);
    Routine ThrowAway(int place);
    Routine SetQuestUnlocked(int place, std::int64_t paidAt);

    // ---- Collecting (QuestAchievement.cpp)
    void AchievePanelQuest(int place);
    void WatchVideo(int questId);
    Routine AchieveVideoQuest(int questId);
    Routine AchieveQuest(Ref<QuestData> quest, Handle<Object> button);
    void TakeReward(int questPoints, const Handle<Object>& from);  // none: from the screen's middle
    void TakeBoxItems(int boxId);
    void OpenFilledBox();

    Handle<UiQuestPopup> questPopup;
    // What was in the box that was filled last, until it is shown: the points are still on their way there.
    // Nothing else is collected meanwhile.
    List<Ref<PresentBoxItem>> filledBox = nullptr;
    int filledBoxId = -1;
};
