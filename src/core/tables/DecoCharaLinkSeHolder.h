#pragma once

#include "core/tables/BaseHolder.h"

// The sounds of a deco's character link: one after the other, each after its own wait in seconds.
struct DecoCharaLinkSe {
    int id = 0;
    int deco_id = 0;
    int chara_link_type_id = 0;
    int dressed_deco_chara_link_id = 0;  // 0: the plain link
    List<int> se_numbers;
    List<float> se_timings;
    float main_bgm_volume_down = 0;  // what remains of the music's volume meanwhile: 1 is all of it
    int se_exclusive_group = 0;      // links of the same group never sound at once; 0: no group
};

class DecoCharaLinkSeHolder : public BaseHolder<DecoCharaLinkSeHolder, DecoCharaLinkSe> {
public:
    Ref<DecoCharaLinkSe> FindByDecoId(int decoId) const { return decos.First(decoId); }
    Ref<DecoCharaLinkSe> FindByDecoIdAndCharaLinkTypeIdAndDressedDecoCharaLinkId(
        int decoId, int charaLinkTypeId, int dressedDecoCharaLinkId) const;

private:
    void AfterLoadProcess() override;
    RowGroups<DecoCharaLinkSe> decos;
};
