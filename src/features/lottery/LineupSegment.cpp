#include "features/lottery/LineupSegment.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/lottery/ListedLotteryDeco.h"

COMPONENT(LineupSegment, Component)
FIELDS(LineupSegment, heading, cell)

void LineupSegment::Init(const List<Entry>& decos) {
    heading->show(decos.size() > 0);
    object.show(decos.size() > 0);
    for (const Entry& each : decos)
        instantiate(cell, Handle<Object>(object))->Init(each.deco, each.pickup, each.isNew);
}
