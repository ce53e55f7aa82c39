#include "core/tables/DecoCharaLinkSeHolder.h"

#include "engine/base/Fields.h"

FIELDS(DecoCharaLinkSe, id, deco_id, chara_link_type_id, dressed_deco_chara_link_id, se_numbers, se_timings,
       main_bgm_volume_down, se_exclusive_group)
FIELDS(DecoCharaLinkSeHolder, rows)

Ref<DecoCharaLinkSe> DecoCharaLinkSeHolder::FindByDecoIdAndCharaLinkTypeIdAndDressedDecoCharaLinkId(
    int decoId, int charaLinkTypeId, int dressedDecoCharaLinkId) const {
    return decos.Get(decoId).find([&](const Ref<DecoCharaLinkSe>& row) {
        return row->chara_link_type_id == charaLinkTypeId &&
               row->dressed_deco_chara_link_id == dressedDecoCharaLinkId;
    });
}

void DecoCharaLinkSeHolder::AfterLoadProcess() {
    KeepRows([](const DecoCharaLinkSe& row) { return row.id != 0; });
    IndexById();
    decos = GroupBy(&DecoCharaLinkSe::deco_id);
}
