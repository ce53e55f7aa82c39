#include "features/festival/EventTexts.h"

#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"

static int setting(const char* key) { return SettingHolder::INSTANCE->FindValueByKey(key); }

std::string eventPointText(int points) {
    int most = setting("prod_event_max_show_total_point");
    return points > most ? std::to_string(most) + "+" : std::to_string(points);
}
std::string eventRankText(int rank) {
    if (rank < 1 || rank >= setting("prod_event_dont_show_ranking")) return "---";
    return LocalizeHolder::INSTANCE->GetText("prod_event_rank_rank", rank);
}
