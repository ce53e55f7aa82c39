#pragma once

#include <string>

#include "features/festival/ProdEventManager.h"
#include "features/festival/ProdEventTabContent.h"

class Image;
class ProdEventBonusTarget;
class Text;
class UiTextTimeProgress;
class UiToggleButton;

// The first tab: the player's points and rank, and the decos and dresses that bring bonus points. After the
// production phase it tells what comes next.
class ProdEventMainTabContent : public ProdEventTabContent {
public:
    Handle<Image> stateChara;
    Handle<Object> eventTermGroup;
    Handle<Text> eventTermState;
    Handle<UiTextTimeProgress> eventTermTimeText;
    Handle<Text> currentPointText, rankingText;
    Handle<Object> allBonusGroup, bonusGroups;
    Handle<Text> totalBonusText;
    Handle<Object> bonusGroupTemplate;
    Handle<ProdEventBonusTarget> bonusTargetTemplate;
    Handle<Object> eventStateTextGroup;
    Handle<Text> eventStateTextTitle, eventStateTextAnnounce;
    Handle<UiToggleButton> showRankingSwitch;

    void Init(std::int64_t now, const Handle<ProdEventPopup>& popup) override;
    void Show() override;
    void RefreshRankingText();
    void OnSwitchedShowRankingSwitch(bool shows);

private:
    void ShowTerm(std::int64_t now);
    void ShowBonuses();
    void ShowBonusGroup(int percentage, const List<int>& decoIds, const List<int>& dressIds);
    void ShowWhatComesNext();
    ProdEventManager::ProdEventState state = ProdEventManager::ProdEventState::NONE;
};
