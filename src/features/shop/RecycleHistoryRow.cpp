#include "features/shop/RecycleHistoryRow.h"

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/shop/RewardLook.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(RecycleHistoryRow, Component)
FIELDS(RecycleHistoryRow, icon, count, date, decos, cost)

void RecycleHistoryRow::Init(const PresentBoxItem& thing, std::int64_t at, int points) {
    RewardLook look(thing);
    icon->sprite = look.picture;
    count->text = look.amount;
    count->object.parent()->show(!look.amount.empty());
    date->text = CommonUtil::JapanTimeText(at);
    if (decos) decos->show(bool(look.deco));
    cost->SetCount(points);
}
