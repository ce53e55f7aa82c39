#include "features/lottery/LotteryDecos.h"

#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/shop/ListedLotteryDeco.h"

COMPONENT(LotteryDecos, Component)
FIELDS(LotteryDecos, place, heading, cell)

void LotteryDecos::Init(const List<Entry>& decos) {
    place->show(decos.size() > 0);
    if (heading) heading->show(decos.size() > 0);
    while (place->childCount() > decos.size()) destroyNow(place->child(0));
    while (place->childCount() < decos.size()) instantiate(cell, place);
    for (int i = 0; i < decos.size(); ++i)
        place->child(i)->get<ListedLotteryDeco>()->Init(decos[i].deco, decos[i].pickup, decos[i].isNew);
}

// Leaves out decos that are no longer in the tables.
void LotteryDecos::Init(const List<int>& decoIds) {
    List<Entry> decos;
    for (int i = 0; decoIds && i < decoIds.size(); ++i)
        if (Ref<Deco> deco = DecoHolder::INSTANCE->FindById(decoIds[i])) decos.add({deco});
    Init(decos);
}
