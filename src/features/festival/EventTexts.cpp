#include "features/festival/EventTexts.h"

#include <algorithm>

#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/TextFormat.h"

std::string eventPointText(int points) {
    int most = setting("prod_event_max_show_total_point");
    return formatAmount(std::min(points, most)) + (points > most ? "+" : "");
}
std::string eventRankText(int rank) {
    if (rank < 1 || rank >= setting("prod_event_dont_show_ranking")) return "---";
    return LocalizeHolder::INSTANCE->GetText("prod_event_rank_rank", rank);
}
