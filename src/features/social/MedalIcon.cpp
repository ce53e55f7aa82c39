#include "features/social/MedalIcon.h"

#include <string>

#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"

COMPONENT(MedalIcon, Component)

static bool isWithin(int ranking, const std::string& setting) {
    return ranking <= SettingHolder::INSTANCE->FindValueByKey(setting);
}
static const char* pictureFor(int ranking) {
    if (isWithin(ranking, "prod_event_history_gold_medal_ranking")) return "icon_medal_1";
    if (isWithin(ranking, "prod_event_history_silver_medal_ranking")) return "icon_medal_2";
    if (isWithin(ranking, "prod_event_history_bronze_medal_ranking")) return "icon_medal_3";
    return "icon_medal_prize";
}

void MedalIcon::Init(int ranking) {
    int hiddenFrom = setting("prod_event_dont_show_ranking");
    object.show(ranking > 0 && ranking < hiddenFrom);
    object.get<Image>()->sprite = sprite(pictureFor(ranking));
}
