#pragma once

#include "features/festival/ProdEventManager.h"

class ProdEventTabContent;
class RadioButton;
class Text;

// The festival's popup, with a tab for each ProdEventTabType. It is hidden while the player visits a
// farm from one of its rankings.
class ProdEventPopup : public Component {
public:
    enum class ProdEventTabType { MAIN, FOLLOW, TOP300, REWARDS };
    // Both indexed by ProdEventTabType.
    List<Handle<RadioButton>> tabButtons;
    List<Handle<ProdEventTabContent>> tabContents;
    List<Handle<Object>> disableImages;  // over the tabs of the rankings
    Handle<Object> rewardTabBadge;

    static void Open(const Action<>& onClose);
    void OnSelectTab(int type);
    bool IsEventOver() const;  // rewards can't be taken any more
    void ShowProdEventUserHelp();

    void RefreshTabsDisable();
    void RefreshMainTabRankingText();
    void RefreshRewardTabBadge();
    void OnUpdate() override;

private:
    void Init();
    void ShowPhase();
    static bool IsRanking(ProdEventTabType type);
    bool HasMovedOn() const;  // the production phase has ended, but is still shown
    void CloseAfterSaying(const char* textKey);
    Routine TellHowItWorks(int story);

    ProdEventManager::ProdEventState showingState = ProdEventManager::ProdEventState::NONE;
    ProdEventTabType shown = ProdEventTabType::MAIN;
    int eventId = 0;
};
