#include "core/tables/DressedDecoCharaLinkHolder.h"

#include "engine/base/Fields.h"

FIELDS(DressedDecoCharaLink, id, deco_id, chara_link_type_id, required_chara_dresses, appended_anime_suffix)
FIELDS(DressedDecoCharaLinkHolder, rows)

List<Ref<DressedDecoCharaLink>> DressedDecoCharaLinkHolder::FindByDecoIdAndCharaLinkTypeId(
    int decoId, int charaLinkTypeId) const {
    List<Ref<DressedDecoCharaLink>> links;
    for (const Ref<DressedDecoCharaLink>& row : decos.Get(decoId))
        if (row->chara_link_type_id == charaLinkTypeId) links.add(row);
    return links;
}

void DressedDecoCharaLinkHolder::AfterLoadProcess() {
    IndexById();
    decos = GroupBy(&DressedDecoCharaLink::deco_id);
}
