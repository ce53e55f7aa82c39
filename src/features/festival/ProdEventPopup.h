#pragma once

#include "features/festival/ProdEventManager.h"

class ProdEventTabContent;
class RadioButton;
class Text;

// The player's window on the production event. During a visit that began here, it makes room.
class ProdEventPopup : public Component {
public:
    enum class ProdEventTabType { MAIN, FOLLOW, TOP300, REWARDS };
    // By their type.
    List<Handle<RadioButton>> tabButtons;
    List<Handle<ProdEventTabContent>> tabContents;
    List<Handle<Object>> disableImages;  // over the tabs of the rankings
    Handle<Object> rewardTabBadge;

    static void Open(const Action<>& onClose);
    void OnSelectTab(int type);
    bool IsEventOver() const;  // nothing can be taken any longer
    void ShowProdEventUserHelp();

    void RefreshTabsDisable();
    void RefreshMainTabRankingText();
    void RefreshRewardTabBadge();
    void OnUpdate() override;

private:
    void Init();
    void ShowPhase();
    static bool IsRanking(ProdEventTabType type);
    bool HasMovedOn() const;
    void CloseAfterSaying(const char* textKey);
    Routine TellHowItWorks(int story);

    ProdEventManager::ProdEventState showingState = ProdEventManager::ProdEventState::NONE;
    ProdEventTabType shown = ProdEventTabType::MAIN;
    int eventId = 0;
};
