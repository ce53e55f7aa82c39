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
    Ref<BadgeCount> finishedQuestsCount;  // quests to collect, and one more if a video can complete any

    void ShowQuestPopup(const Action<>& onClose);
    static bool HasVideoStock();  // a quest video may be watched now, and is available

    void OnQuestEvent(int type, int code, int amount);
    void OnEventLevelUpPopupClose();
    Vec2 GetQuestPointIconDest() const;  // where the open popup counts points, in world coordinates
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
    void TakeReward(int questPoints, const Handle<Object>& from);  // `from` none: the middle of the screen
    void TakeBoxItems(int boxId);
    void OpenFilledBox();

    Handle<UiQuestPopup> questPopup;
    // Contents of the quest box that was just filled. The box opens when the flying points have arrived or
    // the popup has closed; until then no other quest can be collected or given up.
    List<Ref<PresentBoxItem>> filledBox = nullptr;
    int filledBoxId = -1;
};
