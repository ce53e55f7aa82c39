#include "features/festival/UiProdEventHistory.h"

#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/festival/EventTexts.h"
#include "features/festival/ProdEventManager.h"
#include "features/social/MedalIcon.h"

COMPONENT(UiProdEventHistory, Component)
FIELDS(UiProdEventHistory, medalIconImage, rankingText, pointText, eventPeriodText)

void UiProdEventHistory::Init(int ranking, int point, const std::string& period) {
    medalIconImage->Init(ranking);
    rankingText->text = GetRankingText(ranking, !ProdEventManager::IsDontShowRankingMode());
    pointText->text = eventPointText(point);
    eventPeriodText->text = period;
}
std::string UiProdEventHistory::GetRankingText(int ranking, bool isShowRanking) {
    int hiddenFrom = setting("prod_event_dont_show_ranking");
    bool isShown = isShowRanking && ranking > 0 && ranking < hiddenFrom;
    return LocalizeHolder::INSTANCE->GetText("prod_event_rank_rank",
                                             isShown ? std::to_string(ranking) : "---");
}
