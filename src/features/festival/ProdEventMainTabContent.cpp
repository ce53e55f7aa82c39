#include "features/festival/ProdEventMainTabContent.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/festival/EventTexts.h"
#include "features/festival/ProdEventBonusTarget.h"
#include "features/festival/ProdEventPopup.h"
#include "ui/buttons/UiToggleButton.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(ProdEventMainTabContent, ProdEventTabContent)
FIELDS(ProdEventMainTabContent, stateChara, eventTermGroup, eventTermState, eventTermTimeText,
       currentPointText, rankingText, allBonusGroup, bonusGroups, totalBonusText, bonusGroupTemplate,
       bonusTargetTemplate, eventStateTextGroup, eventStateTextTitle, eventStateTextAnnounce,
       showRankingSwitch)
HANDLERS(ProdEventMainTabContent, OnSwitchedShowRankingSwitch)

using enum ProdEventManager::ProdEventState;

static std::string textOf(const std::string& key) { return LocalizeHolder::INSTANCE->GetText(key); }

void ProdEventMainTabContent::Init(std::int64_t now, const Handle<ProdEventPopup>& popup) {
    ProdEventTabContent::Init(now, popup);
    state = ProdEventManager::GetProdEventState(now);
    stateChara->sprite = sprite("prod_event_chara_" + std::to_string(std::max(int(state), 1)));
    currentPointText->text = eventPointText(ProdEventManager::GetMyPoint());
    showRankingSwitch->on = !ProdEventManager::IsDontShowRankingMode();
    ShowTerm(now);
    RefreshRankingText();
    ShowBonuses();
    ShowWhatComesNext();
}

// Called when the player comes back from another tab, where rewards may have been taken.
void ProdEventMainTabContent::Show() {
    ProdEventTabContent::Show();
    ShowTerm(CommonUtil::DeviceTime());
    ShowWhatComesNext();
}

void ProdEventMainTabContent::ShowTerm(std::int64_t now) {
    bool isResult = state == RESULT;
    eventTermGroup->show(state == PROD_AND_GET_POINT ||
                         (isResult && ProdEventManager::HasRewardsToReceive()));
    eventTermState->text =
        textOf(isResult ? "prod_event_result_announcement_term" : "prod_event_main_phase_term");
    eventTermTimeText->StartProgress(now, isResult ? ProdEventManager::GetResultStateEndtime()
                                                   : ProdEventManager::GetGetPointStateEndtime());
}

// ---- The rank
void ProdEventMainTabContent::RefreshRankingText() {
    int rank = ProdEventManager::GetMyRank();
    int hiddenFrom = setting("prod_event_dont_show_ranking");
    if (ProdEventManager::IsDontShowRankingMode())
        rankingText->text = "---";
    else if (state == TOTALLING)
        rankingText->text = textOf("prod_event_rank_totalling");
    else if (rank < 1 || rank >= hiddenFrom)
        rankingText->text = textOf("prod_event_out_of_ranking");
    else
        rankingText->text = LocalizeHolder::INSTANCE->GetText("prod_event_rank_rank_main_ui", rank);
}
void ProdEventMainTabContent::OnSwitchedShowRankingSwitch(bool shows) {
    ProdEventManager::SetDontShowRankingMode(!shows);
    RefreshRankingText();
    parentPopup->RefreshTabsDisable();
}

// ---- What adds to the points
void ProdEventMainTabContent::ShowBonuses() {
    bool isShown = state == PROD_AND_GET_POINT && ProdEventManager::ExistsBonusDecoOrDressSetting();
    allBonusGroup->show(isShown);
    if (!isShown) return;
    totalBonusText->text = LocalizeHolder::INSTANCE->GetText(
        "prod_event_bonus_effect", ProdEventManager::GetTotalAppliedBonusPercentage());
    ShowBonusGroup(ProdEventManager::GetBonusEffectAAddPercentage(),
                   ProdEventManager::GetEventBonusADecoIds(), ProdEventManager::GetEventBonusADressIds());
    ShowBonusGroup(ProdEventManager::GetBonusEffectBAddPercentage(),
                   ProdEventManager::GetEventBonusBDecoIds(), ProdEventManager::GetEventBonusBDressIds());
}
void ProdEventMainTabContent::ShowBonusGroup(int percentage, const List<int>& decoIds,
                                             const List<int>& dressIds) {
    if (!decoIds.size() && !dressIds.size()) return;
    auto group = instantiate(bonusGroupTemplate, bonusGroups);
    group->find("Effect")->get<Text>()->text =
        LocalizeHolder::INSTANCE->GetText("prod_event_bonus_each", percentage);
    auto targets = group->find("Targets");
    for (int id : decoIds) instantiate(bonusTargetTemplate, targets)->InitForDeco(id);
    for (int id : dressIds) instantiate(bonusTargetTemplate, targets)->InitForDress(id);
}

void ProdEventMainTabContent::ShowWhatComesNext() {
    eventStateTextGroup->show(state != PROD_AND_GET_POINT);
    if (state == NONE) return;
    eventStateTextTitle->text = textOf("prod_event_is_over");
    eventStateTextAnnounce->text = state == TOTALLING ? textOf("prod_event_totalling_description")
                                   : ProdEventManager::HasRewardsToReceive()
                                       ? textOf("prod_event_result_note")
                                       : textOf("prod_event_see_you");
}
